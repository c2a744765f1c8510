/*
 * Checks the cache of local files, the cipher for bundles, and which files and classes scripts can
 * get at. The file tests work in Files.Data and also try paths that climb out of their folder. The
 * cipher tests go through EncryptUtil, which writes the bytes as UTF-8 before it enciphers them,
 * so the result may be much longer than the input.
 */
using System.Security.Cryptography;

namespace Orvel.Tests;

public class FileTests : CleanState
{
    [Fact]
    public void Cached_files_are_replaced_whole_and_stay_in_the_data_folder()
    {
        LocalFileUtils.CacheFileLocal("/conf/1001.bytes", [1, 2, 3]);
        // An empty file replaces the old content and loads as an empty array, so null is left to
        // mean that there is no file.
        LocalFileUtils.CacheFileLocal("/conf/1001.bytes", []);
        Assert.Equal([], LocalFileUtils.LoadFileLocal("/conf/1001.bytes")!);
        Assert.Equal(["/conf/1001.bytes"], LocalFileUtils.ListFilesInDir("/conf")!);
        Assert.Null(LocalFileUtils.LoadFileLocal("/conf/7.bytes"));
        Assert.Empty(log.Errors);
        Assert.Null(LocalFileUtils.ListFilesInDir("/none"));
        Assert.Equal("ListFilesInDir error /none", log.Errors[0]);
        LocalFileUtils.CacheFileLocal("/../../out.txt", [1]);
        // One more entry lies between the two messages, hence the index 2.
        Assert.Equal("Error write /../../out.txt", log.Errors[2]);
        Assert.False(File.Exists(Path.Combine(Files.Data, "..", "out.txt")));
    }

    [Fact]
    public void Bundles_are_enciphered_with_the_standard_DES()
    {
        // Expected value: printf 'Orvel\xc3\xbf' | openssl enc -des-cbc, with the tests' key and IV. The 0xFF is
        // encoded as UTF-8 first.
        byte[] closed = EncryptUtil.Instance.EncryptStringToBytes_Aes([.. "Orvel"u8, 0xFF])!;
        // Five letters and the two bytes for 0xFF make seven, and one byte of padding fills a
        // single block of 8, or 16 hex digits.
        Assert.Equal("8B01677CC83DA476", Convert.ToHexString(closed));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    [InlineData(256)]
    [InlineData(100_003)]
    public void A_bundle_comes_back_from_the_cipher_unless_a_bit_has_changed(int size)
    {
        byte[] plain = new byte[size];
        for (int i = 0; i < size; i++)
            plain[i] = (byte)(i * 7 + 0xBF); // the first bytes are above 0x7F, and UTF-8 writes each as two
        // Size 8 has only bytes from 0x80 up, so 16 bytes in UTF-8, and padding adds a whole
        // block: 24. Size 256 has each byte value once, so 256 + 128 = 384, and 392 with padding.
        byte[] closed = EncryptUtil.Instance.EncryptStringToBytes_Aes(plain)!;
        // The bytes in UTF-8, padded to whole blocks of 8.
        Assert.Equal(8 * ((size + plain.Count(b => b >= 0x80)) / 8 + 1), closed.Length);
        Assert.Equal(plain, EncryptUtil.Instance.DecryptStringFromBytes_Aes(closed));
        // A changed bit in the last block scrambles the plain text of that block, including the
        // padding.
        closed[^1] ^= 1;
        Assert.ThrowsAny<CryptographicException>(() => EncryptUtil.Instance.DecryptStringFromBytes_Aes(closed));
    }

    [Fact]
    public void Scripts_reach_no_files_and_no_keys()
    {
        _ = ScriptMgr.Instance;
        foreach (string? name in new[] { "InstallSettings", "EncryptUtil", "LocalFileUtils", "HttpForCDN" })
            Assert.Null(ReflectionUtils.GetTypeByName(name));
        // A known class is found, so the nulls above do not come from an empty registry.
        Assert.NotNull(ReflectionUtils.GetTypeByName("PlayerDef"));
        Assert.Null(ReflectionUtils.TypeStaticCall(typeof(LogMgr), "get_key", null));
        Assert.False(ReflectionUtils.TypeHasStaticMethod(typeof(AppConfig), "get_sCrashReportID"));

        string save = Path.Combine(Files.Data, "standin.json");
        Files.Write(save, "saved"u8.ToArray());
        // The dump to 'dump.txt' succeeds and reads back as "mine", which shows that the functions
        // work and that the nulls are due to the paths. The last three are members that scripts
        // see as nil.
        object?[] answers = ScriptMgr.Instance.env.Run(
            """
            GameDump.DumpToFile('../standin.json', 'gone')
            GameDump.DumpToFile('dump.txt', 'mine')
            return BundleUtils.LoadFileContent('dump.txt'), BundleUtils.LoadFileContent('/../standin.json'),
              BundleUtils.LoadFileContent('../../install.json'), BundleUtils.LoadFileContent('../../install'),
              BundleUtils.GetMD5HashOfFile, BundleUtils.GetFileTime, LogMgr.SDKRequest
            """,
            "thief"
        );
        Assert.Equal(["mine", null, null, null, null, null, null], answers);
        Assert.Equal("saved", File.ReadAllText(save));
    }

    [Fact]
    public void The_cipher_returns_null_for_no_data_and_throws_on_half_a_block()
    {
        Assert.Null(EncryptUtil.Instance.DecryptStringFromBytes_Aes([]));
        Assert.Null(EncryptUtil.Instance.EncryptStringToBytes_Aes(null));
        // Seven bytes are no multiple of the block size of 8.
        Assert.Throws<CryptographicException>(() => EncryptUtil.Instance.DecryptStringFromBytes_Aes(new byte[7]));
    }
}
