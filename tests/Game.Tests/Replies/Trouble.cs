using System.Reflection;
using Xunit.Sdk;
using Xunit.v3;

namespace Orbolo.Tests.Replies;

public enum Fault { None, ReplyLost, RequestLost, ReplyLate, Killed }

/// <summary>What happens to one call on its way.</summary>
/// <param name="Call">The path of its route; for an event of the chat "/chat/" and its name.</param>
public sealed record Trouble(string Call, Fault Fault)
{
    public override string ToString() => $"{Call}: {Fault}";
}

/// <summary>
/// Plays the journey of a call that gives or takes something once for each fault, the first time without one. What it compares at its end
/// is the same each time.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AsksAttribute(string call) : DataAttribute
{
    public string Call => call;

    public override ValueTask<IReadOnlyCollection<ITheoryDataRow>> GetData(MethodInfo testMethod, DisposalTracker disposalTracker) =>
        new([.. Enum.GetValues<Fault>().Select(fault => new TheoryDataRow(new Trouble(call, fault)))]);

    public override bool SupportsDiscoveryEnumeration() => false;
}
