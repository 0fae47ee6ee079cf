namespace Orbolo;

/// <summary>
/// What a method answers after a caught exception, where that isn't the failure value of its namespace:
/// <c>[FailureValue(0)]</c>, <c>[FailureValue(Neutral.Empty)]</c>, or <c>[FailureValue(Member = nameof(text))]</c> for a
/// parameter or a static member of the class. For a task it is the task's result.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FailureValueAttribute(object? value = null) : Attribute
{
    public object? Value => value;
    public string? Member { get; set; }
}

public enum Neutral
{
    /// <summary>Zero, false, null.</summary>
    Zero,

    /// <summary>An empty text, array or collection.</summary>
    Empty,
}
