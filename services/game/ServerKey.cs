using System;
using System.IO;
using System.Security.Cryptography;

namespace Cinderhold.Services.Game;

/// <summary>
/// The private key with which the server signs the key exchange. It is created at the first start and never leaves this machine.
/// </summary>
internal sealed class ServerKey
{
    private const int Bits = 2048;

    private readonly RSA _key = RSA.Create(Bits);

    public ServerKey(string folder)
    {
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, "game-server.key");
        if (!File.Exists(file) || !TryRead(file)) Write(file);
    }

    /// <summary>The public key, for the game's settings.</summary>
    public string PublicKey => Convert.ToBase64String(_key.ExportSubjectPublicKeyInfo());

    public byte[] Sign(byte[] data)
    {
        lock (_key) return _key.SignData(data, HashAlgorithmName.SHA256, RSASignaturePadding.Pss);
    }

    // If the file cannot be read, a new key does no harm, since each game receives the public key when it starts.
    private bool TryRead(string file)
    {
        try
        {
            _key.ImportFromPem(File.ReadAllText(file));
            return true;
        }
        catch (Exception error) when (error is ArgumentException or CryptographicException)
        {
            Console.Error.WriteLine($"The key {file} is damaged. A new one is made.");
            return false;
        }
    }

    // The file is replaced as a whole, and only its owner can read it.
    private void Write(string file)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var text = new StreamWriter(file + ".new", options)) text.Write(_key.ExportPkcs8PrivateKeyPem());
        File.Move(file + ".new", file, overwrite: true);
    }
}
