using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>
/// The file with this installation's keys. They are random, and stay the same as long as the file exists. Every user
/// who plays must be able to read it, so it is not a private file.
/// </summary>
static class InstallFile
{
    public static void Ensure(string content)
    {
        string path = Path.Combine(content, "install.json");
        if (File.Exists(path))
            return;

        var values = new JsonObject
        {
            ["bundle_key"] = Random(8),
            ["bundle_vector"] = Random(8),
            ["link_number"] = Random(4),
            ["log_key"] = Random(16),
            ["log_url"] = "",
            ["gate_url"] = "",
            ["gate_test_url"] = "",
            ["chat_put_url"] = "",
            ["chat_get_url"] = "",
            ["pay_url"] = "",
            ["cdn_url"] = "",
            ["crash_id"] = "",
        };
        Files.Write(path, Encoding.UTF8.GetBytes(values.ToString()));
    }

    static string Random(int bytes) => Convert.ToHexString(RandomNumberGenerator.GetBytes(bytes)).ToLowerInvariant();
}
