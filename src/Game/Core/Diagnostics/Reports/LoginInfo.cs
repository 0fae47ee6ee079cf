namespace ZelqPlatform.Diagnostics;

/// <summary>The account's stored login, as far as a critical report reads it.</summary>
public sealed class LoginInfo
{
    public string? userId;
    public string? password;

    public static LoginInfo? FromJson(string text) => text == "" ? null : Json.Default.Read<LoginInfo>(text);

    public string ToJson() => Json.Default.Write(this);
}
