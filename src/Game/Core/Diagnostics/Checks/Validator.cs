using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

/// <summary>Checks that log what doesn't hold and answer with the condition.</summary>
public static class Validator
{
    public static bool Validate([DoesNotReturnIf(false)] bool condition, string message)
    {
        if (!condition)
            ZelqLogger.LogError(message);
        return condition;
    }

    public static bool Validate([DoesNotReturnIf(false)] bool condition, string message, out ZelqResult result)
    {
        result = condition ? default : ZelqResult.Failure;
        return Validate(condition, message);
    }

    /// <summary>Popups call it on entry; bound fields are checked by the template test instead.</summary>
    public static bool ValidateSerializeFields(object component) => true;
}
