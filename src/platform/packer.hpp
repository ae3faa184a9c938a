#pragma once
// Makes the packages that the client installs: for the local server and tests.
#include <map>
#include <string>

std::string packFiles(const std::map<std::string, std::string>& contents);  // by name; a zip archive

struct SigningKey {
    std::string privatePem, publicPem;
};
SigningKey makeSigningKey();
std::string signPackage(const std::string& archive, const std::string& privatePem);
