using System.Security.Cryptography;
using System.Text;

namespace Orbolo.Device.SignIn;

/// <summary>
/// Stands in for the accounts of both social services. The same name and pass phrase give the same id on every machine;
/// neither is kept.
/// </summary>
public static class SocialSignIn
{
    const int Rounds = 210_000, IdBytes = 16;

    public static StandIn StandIn { get; } = new();

    /// <summary>What the player types where no sheet is shown. Null is a player who cancels.</summary>
    public static Credentials? Typed { get; set; } = new("Player", "no sheet was shown");

    /// <summary>Slow, so that nobody finds a pass phrase by trying.</summary>
    public static string IdOf(string service, Credentials account)
    {
        var salt = Encoding.UTF8.GetBytes($"{service}\n{account.Name.Normalize().ToLowerInvariant()}");
        return Convert.ToHexStringLower(
            Rfc2898DeriveBytes.Pbkdf2(account.PassPhrase.Normalize(), salt, Rounds, HashAlgorithmName.SHA256, IdBytes));
    }

    /// <summary>For test tools: ends the open sheet with the account that a token stands for. False without either.</summary>
    public static bool SendSuccessResult(string accessToken)
    {
        if (accessToken == "" || SceneTree.FindComponent<SignInSheet>().Live() is not { } sheet)
            return false;
        sheet.SignInAs(new("Tester", accessToken));
        return true;
    }

    /// <summary>Answers with the account, or with none and what went wrong; with neither when the player has cancelled.</summary>
    internal static async Task Ask(string service, Action<SignedIn?, string?> done)
    {
        var title = SheetTexts.Get("Sign in");
        var message = SheetTexts.Get("The same name and pass phrase find your progress again, wherever you play on this server.");
        string[] buttons = [title, SheetTexts.Get("Cancel")];
        var answer = await Outside.Ask(new(QuestionKind.SignIn, title, message, buttons, []) { Tag = SheetTexts.Get("Stand-in account") });
        var typed = answer.Button == 0 ? answer.Account ?? Typed : null;
        var account = typed is null || StandIn.Fails ? null : new SignedIn(await Workers.Run(() => IdOf(service, typed)), typed.Name);
        StandIn.Answer(() => done(account, StandIn.Fails ? "The service failed." : null));
    }
}

sealed record SignedIn(string Id, string Name);
