namespace Orbolo;

/// <summary>The inbox is empty.</summary>
public static class CustomYulmarHelper
{
    public static MailboxSource<object> Mailbox { get; } = new("Yulmar", () => Task.FromResult<object[]?>(null), _ => Task.FromResult(false));
}
