using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Decrypts and encrypts bundles. Before the encryption, a bundle becomes a text in UTF-8, in which each byte is the
/// character with that code.
/// </summary>
[NotForScripts]
public sealed class EncryptUtil : Singleton<EncryptUtil>
{
    readonly byte[] bufKey = InstallSettings.GetKey("bundle_key");
    readonly byte[] bufIV = InstallSettings.GetKey("bundle_vector");

    /// <summary>Null if there is no data; throws when the data was not made with this installation's key.</summary>
    public byte[]? DecryptStringFromBytes_Aes(byte[]? cipherText)
    {
        if (cipherText is not { Length: > 0 })
            return null;

        using var cipher = NewCipher();
        ReadOnlySpan<byte> text = cipher.DecryptCbc(cipherText, bufIV);
        if (text.StartsWith("\uFEFF"u8))
            text = text[3..];

        int size = 0;
        foreach (byte b in text)
            size += (b & 0xC0) != 0x80 ? 1 : 0;
        byte[] result = new byte[size];
        int at = 0;
        for (int i = 0; i < text.Length; i++)
        {
            byte b = text[i];
            if (b >= 0x80)
            {
                // Values from 0x80 to 0xFF take two bytes. Anything else was not written by this class.
                if (b is not (0xC2 or 0xC3) || i + 1 == text.Length || (text[i + 1] & 0xC0) != 0x80)
                    throw new CryptographicException("no enciphered bundle");

                b = (byte)((b << 6) | (text[++i] & 0x3F));
            }
            result[at++] = b;
        }
        return result;
    }

    public byte[]? EncryptStringToBytes_Aes(byte[]? oriBuf)
    {
        if (oriBuf is not { Length: > 0 })
            return null;

        byte[] text = new byte[oriBuf.Length * 2];
        int size = 0;
        foreach (byte b in oriBuf)
        {
            if (b < 0x80)
            {
                text[size++] = b;
                continue;
            }
            text[size++] = (byte)(0xC0 | (b >> 6));
            text[size++] = (byte)(0x80 | (b & 0x3F));
        }
        using var cipher = NewCipher();
        return cipher.EncryptCbc(text.AsSpan(0, size), bufIV);
    }

    [SuppressMessage("Security", "CA5351", Justification = "The format of the bundles names this cipher.")]
    DES NewCipher()
    {
        var cipher = DES.Create();
        cipher.Key = bufKey;
        return cipher;
    }
}
