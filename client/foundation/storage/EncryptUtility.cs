using System;
using System.Security.Cryptography;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Encrypts short texts with DES, in the format of texts that are already stored or sent. DES is no real protection.</summary>
public class EncryptUtility
{
    /// <summary>The stored setting with the default key of 8 ASCII characters. Without it, there is no default key.</summary>
    public const string KeySetting = "EncryptKey";

    /// <summary>Creates a default key for this installation, unless it already has one.</summary>
    public static void MakeKey()
    {
        if (!StoredSettings.Has(KeySetting))
            StoredSettings.Set(KeySetting, RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789", 8));
    }

    public static string EncryptString(string str) => EncryptString(str, DefaultKey, CipherMode.CBC, PaddingMode.PKCS7);

    public static string EncryptString(string mes, string key, CipherMode mode, PaddingMode padding)
    {
        using var des = Cipher(key, mode, padding);
        using var encryptor = des.CreateEncryptor();
        var plain = Encoding.UTF8.GetBytes(mes);
        return Convert.ToBase64String(encryptor.TransformFinalBlock(plain, 0, plain.Length));
    }

    public static string DecryptString(string str) => DecryptString(str, DefaultKey);

    public static string DecryptString(string mes, string key)
    {
        using var des = Cipher(key, CipherMode.CBC, PaddingMode.PKCS7);
        using var decryptor = des.CreateDecryptor();
        var ciphered = Convert.FromBase64String(mes);
        return Encoding.UTF8.GetString(decryptor.TransformFinalBlock(ciphered, 0, ciphered.Length));
    }

    private static string DefaultKey => StoredSettings.GetText(KeySetting);

    private static DES Cipher(string key, CipherMode mode, PaddingMode padding)
    {
        var bytes = Encoding.ASCII.GetBytes(key);
        if (bytes.Length != 8) throw new CryptographicException($"expected a key of 8 ASCII characters, got {bytes.Length}");

        var des = DES.Create();
        des.Mode = mode;
        des.Padding = padding;
        des.Key = des.IV = bytes;
        return des;
    }
}
