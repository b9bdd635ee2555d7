namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Threading;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.Rules;

/// <summary>
/// Who is who. An account of the game's own has a name and a password and gets a secret id, with which its player logs in; guests bring a
/// secret id of their own.
/// </summary>
internal sealed class Accounts(string folder, TimeProvider time)
{
    private const int OwnPlatform = 0;
    private const int Iterations = 100_000;
    private const int MinSecretLength = 16;

    private readonly string folder = Path.Join(folder, "accounts");
    private readonly Lock gate = new();

    /// <summary>Players by the proofs with which somebody may come who is known here. None until one comes.</summary>
    private (string Address, Dictionary<string, int> Players)? proofs;
    private readonly Allowances<string> tries = new(Limits.PasswordsPerMinute, time, TimeSpan.FromMinutes(1));
    private readonly Allowances<string> lateTries = new(Limits.WaitingPasswords, time, Limits.PasswordPatience);

    /// <summary>Makes an account.</summary>
    /// <returns>Its secret id; none when the name is taken or one of them is empty.</returns>
    public string? SignUp(string? account, string? password)
    {
        if (string.IsNullOrWhiteSpace(account) || string.IsNullOrEmpty(password))
            return null;

        var salt = RandomNumberGenerator.GetHexString(32, true);
        var id = RandomNumberGenerator.GetHexString(32, true);
        var file = new JsonData
        {
            ["salt"] = salt,
            ["password"] = Derive(password, salt),
            ["id"] = id,
        };
        lock (gate) // of several who want the same name at once, one gets it
        {
            if (Read("name", Normalise(account)) is not null)
                return null;

            Write("name", Normalise(account), file);
            SetPlayer($"{OwnPlatform}:{id}", 0);
            return id;
        }
    }

    /// <summary>To be asked before each login.</summary>
    /// <returns>
    /// How long its answer has to wait, while somebody tries one password after the other; none if too many wait already.
    /// </returns>
    public TimeSpan? GetDelay(string? account) =>
        account is null || Normalise(account) is var name && (Read("name", name) is null || tries.Take(name)) ? TimeSpan.Zero
        : lateTries.Take(name) ? Limits.PasswordPatience
        : null;

    /// <returns>The account's secret id; none when name or password are wrong.</returns>
    public string? LogIn(string? account, string? password)
    {
        if (account is null || password is null || Read("name", Normalise(account)) is not { } file)
            return null;

        var isRight = CryptographicOperations.FixedTimeEquals(
            Convert.FromHexString(Derive(password, file["salt"]!.GetString())),
            Convert.FromHexString(file["password"]!.GetString())
        );
        return isRight ? file["id"]!.GetString() : null;
    }

    /// <summary>Under what an account of any platform is known; none if it can't be one.</summary>
    public string? GetKey(int platform, string? secretId)
    {
        if (secretId is not { Length: >= MinSecretLength })
            return null;

        var key = string.Create(CultureInfo.InvariantCulture, $"{platform}:{secretId}");
        return platform != OwnPlatform || Read("player", key) is not null ? key : null;
    }

    /// <summary>The player of an account; 0 when it has none yet.</summary>
    public int FindPlayer(string key) => Read("player", key)?["id_user"]!.GetInt() ?? 0;

    /// <summary>Finds the player of a guest who comes under a new secret; 0 if nobody knows them.</summary>
    /// <param name="known">What they bring as proofs, see <see cref="ServerSecrets"/>.</param>
    /// <param name="address">The server's own.</param>
    public int Recognise(string known, string address)
    {
        if (known.Length == 0)
            return 0;

        lock (gate)
        {
            var (_, players) = proofs ??= (address, ReadProofs(address));
            return known.Split(',').Select(proof => players.GetValueOrDefault(proof)).FirstOrDefault(static idUser => idUser > 0);
        }
    }

    /// <param name="address">For which the account's secret is derived; empty for a plain one.</param>
    public void SetPlayer(string key, int idUser, string address = "")
    {
        lock (gate)
        {
            Write("player", key, new JsonData { ["id_user"] = idUser, ["address"] = address });
            if (proofs is var (here, players))
                players[ServerSecrets.Prove(Player.Hash(key), address, here)] = idUser;
        }
    }

    private Dictionary<string, int> ReadProofs(string address)
    {
        var read = new Dictionary<string, int>();
        foreach (var path in Directory.CreateDirectory(folder).GetFiles("player-*.json").Select(static file => file.FullName))
            if (CopiedFile.Read(path, Parse) is { } file)
            {
                var before = file.GetValue("address") is { IsString: true } told ? told.GetString() : "";
                var hash = Path.GetFileNameWithoutExtension(path)["player-".Length..];
                read[ServerSecrets.Prove(hash, before, address)] = file["id_user"]!.GetInt();
            }

        return read;
    }

    private static string Normalise(string account) => account.Trim().ToLowerInvariant();

    private static string Derive(string password, string salt) =>
        Convert.ToHexString(
            Rfc2898DeriveBytes.Pbkdf2(password, Convert.FromHexString(salt), Iterations, HashAlgorithmName.SHA256, SHA256.HashSizeInBytes)
        );

    private JsonData? Read(string kind, string key) => CopiedFile.Read(GetPath(kind, key), Parse);

    private void Write(string kind, string key, JsonData file) => CopiedFile.Write(GetPath(kind, key), file.ToJson());

    /// <summary>None for a text that is neither a player's nor an account's.</summary>
    private static JsonData? Parse(string text) =>
        VornJsonMapper.ToObject(text) is { } file
        && (
            file.GetValue("id_user") is { IsInt: true }
            || Array.TrueForAll(["salt", "password", "id"], name => file.GetValue(name) is { IsString: true })
        )
            ? file
            : null;

    /// <summary>Names and secrets don't get into the names of files.</summary>
    private string GetPath(string kind, string key) => Path.Join(folder, $"{kind}-{Player.Hash(key)}.json");
}
