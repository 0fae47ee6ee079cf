namespace Orbolo.Device.SignIn;

/// <summary>The claims about a player, under their standard names.</summary>
public sealed record OpenIdUserInfo(string sub, string name, string picture, string? email, bool email_verified, string locale);

/// <summary>The sign-in of the phone's own account. Tests steer it through <see cref="SocialSignIn"/>.</summary>
public sealed class GoogleAuth
{
    const string Service = "GOOGLE";

    /// <param name="callback">Gets success, what went wrong, and the player.</param>
    public void SignIn(Action<bool, string?, OpenIdUserInfo?> callback, bool caching = true)
    {
        SocialSignIn.StandIn.Record(nameof(SignIn), caching);
        SocialSignIn.Ask(Service, (account, error) =>
        {
            if (account is null)
                callback(false, error ?? "Cancelled.", null);
            else
                callback(true, null, new(account.Id, account.Name, "", null, false, DeviceInfo.LanguageCode));
        }).Forget();
    }

    public void SignOut(bool revokeAccessToken = false) => SocialSignIn.StandIn.Record(nameof(SignOut), revokeAccessToken);
}
