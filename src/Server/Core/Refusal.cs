using System.Diagnostics.CodeAnalysis;

namespace Orbolo.Server;

/// <summary>Ends a route with a "no", and takes back all that it has written.</summary>
public sealed class Refusal(Reply reply) : Exception(reply.Text)
{
    public Refusal(string reason) : this(Reply.Failure(reason)) => Reason = reason;

    public Reply Reply => reply;
    public string? Reason { get; }

    public static void Unless([DoesNotReturnIf(false)] bool holds, string reason)
    {
        if (!holds)
            throw new Refusal(reason);
    }
}
