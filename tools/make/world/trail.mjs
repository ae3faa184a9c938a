// How the road winds over the map of a chapter, and where its stages stand: from the lower left, the first one below.
export const mapSize = { width: 640, height: 1240 };

const trails = {
    5: [
        [[190, 285], [430, 380], [290, 530], [475, 690], [300, 850]],
        [[455, 280], [215, 400], [405, 545], [175, 690], [345, 860]],
        [[300, 275], [500, 390], [330, 540], [140, 670], [350, 830]],
    ],
    10: [
        [[150, 265], [330, 300], [505, 365], [385, 470], [200, 515], [125, 640], [310, 685], [495, 735], [385, 850], [225, 945]],
        [[330, 260], [505, 330], [410, 450], [230, 455], [115, 560], [280, 635], [465, 655], [515, 785], [345, 830], [220, 950]],
        [[500, 265], [320, 290], [135, 345], [215, 470], [400, 490], [520, 600], [340, 650], [150, 680], [215, 820], [400, 900]],
    ],
};

export const trailOf = (chapter) => `${chapter < 11 ? 5 : 10}-${(chapter - 1) % 3}`;
export const trailNames = Object.entries(trails).flatMap(([count, ways]) => ways.map((_, at) => `${count}-${at}`));
export function stagesOn(trail) {
    const [count, at] = trail.split('-');
    return trails[count][at];
}

// The whole way in short steps: from below the map through all stages and on, to the next chapter.
export function wayOf(trail) {
    const stages = stagesOn(trail), [first] = stages, last = stages.at(-1), { width, height } = mapSize;
    const points = [[width / 2, -260], [first[0] * 0.5 + width / 4, -80], [first[0] * 0.7 + width * 0.15, 90], ...stages,
        [last[0] * 0.6 + width * 0.2, height - 150], [width / 2, height + 60], [width / 2, height + 160]];
    const way = [];
    for (let i = 1; i + 2 < points.length; ++i)
        for (let t = 0; t < 1; t += 1 / 16) way.push([0, 1].map((k) => {
            const [a, b, c, d] = points.slice(i - 1, i + 3).map((point) => point[k]);
            return 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t ** 3);
        }));
    return way;
}
