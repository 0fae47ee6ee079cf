/*
 * Hands out one shared mailbox whose query succeeds at once, without fetching anything.
 */
namespace Orbolo;

/// <summary>The inbox is empty.</summary>
public static class CustomYulmarHelper
{
    public static MailboxSource Mailbox { get; } = new();
}

public class MailboxSource
{
    public ZelqResult BeginQuery() => ZelqResult.Success;
}
