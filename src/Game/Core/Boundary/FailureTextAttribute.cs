namespace Orbolo;

/// <summary>
/// How the log words a caught exception, where those who search the logs know it by a text of its own:
/// <c>[FailureText("Error in Cleanup: {0}")]</c>. {0} is the exception, {1} only its message. A fault that is to be expected, such
/// as a damaged record, is caught where it arises instead: tests take what a boundary catches for a fault of the code.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FailureTextAttribute(string text) : Attribute
{
    public string Text => text;
}
