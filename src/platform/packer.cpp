/*
 * Builds zip archives in memory, makes Ed25519 key pairs as PEM text and signs archive bytes with
 * the private half. A signature covers the exact bytes, so a caller packs first and signs the
 * string it got, unchanged. Nothing touches the disk: libzip writes into a growing buffer and
 * OpenSSL into memory BIOs, and both are copied out as strings.
 */
#include "platform/packer.hpp"

#include <openssl/evp.h>
#include <openssl/pem.h>
#include <zip.h>

#include "platform/console.hpp"
#include "platform/owned.hpp"

namespace {

using Key = Owned<EVP_PKEY, EVP_PKEY_free>;
using Memory = Owned<BIO, BIO_free>;

std::string contentOf(const Memory& memory) {
    // The bytes still belong to the BIO, so they are copied before it is freed.
    char* bytes = nullptr;
    const auto length = BIO_get_mem_data(memory.get(), &bytes);
    return {bytes, static_cast<std::size_t>(length)};
}

std::string contentOf(zip_source_t* source) {
    zip_stat_t about;
    if (zip_source_open(source) != 0 || zip_source_stat(source, &about) != 0)
        fail("the package could not be read back");
    std::string content(about.size, '\0');
    zip_source_read(source, content.data(), content.size());
    zip_source_close(source);
    return content;
}

}  // namespace

std::string packFiles(const std::map<std::string, std::string>& contents) {
    const Owned<zip_source_t, zip_source_free> archive(zip_source_buffer_create(nullptr, 0, 0, nullptr));
    zip_source_keep(archive.get());  // once for us, once for the writer
    zip_t* zip = zip_open_from_source(archive.get(), ZIP_TRUNCATE, nullptr);
    // The sources point into the map's own strings and are read only by zip_close, so `contents`
    // must stay as it is until then.
    for (const auto& [name, content] : contents)
        zip_file_add(zip, name.c_str(), zip_source_buffer(zip, content.data(), content.size(), 0), ZIP_FL_ENC_UTF_8);
    if (zip_close(zip) != 0) fail("the package could not be made: ", zip_strerror(zip));
    // Closing gave up the writer's reference; ours keeps the finished archive readable.
    return contentOf(archive.get());
}

SigningKey makeSigningKey() {
    const Key key(EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519"));
    const Memory secret(BIO_new(BIO_s_mem())), open(BIO_new(BIO_s_mem()));
    PEM_write_bio_PrivateKey(secret.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr);
    PEM_write_bio_PUBKEY(open.get(), key.get());
    return {contentOf(secret), contentOf(open)};
}

std::string signPackage(const std::string& archive, const std::string& privatePem) {
    const Memory pem(BIO_new_mem_buf(privatePem.data(), static_cast<int>(privatePem.size())));
    const Key key(PEM_read_bio_PrivateKey(pem.get(), nullptr, nullptr, nullptr));
    const Owned<EVP_MD_CTX, EVP_MD_CTX_free> context(EVP_MD_CTX_new());
    // An Ed25519 signature always has 64 bytes.
    std::string signature(64, '\0');
    std::size_t length = signature.size();
    auto* into = reinterpret_cast<unsigned char*>(signature.data());
    auto* bytes = reinterpret_cast<const unsigned char*>(archive.data());
    // Ed25519 hashes by itself, hence no digest, and it signs in a single call. Unreadable PEM
    // text leaves `key` null and ends here too.
    if (!key || EVP_DigestSignInit(context.get(), nullptr, nullptr, nullptr, key.get()) != 1 ||
        EVP_DigestSign(context.get(), into, &length, bytes, archive.size()) != 1)
        fail("the package could not be signed");
    return signature;
}
