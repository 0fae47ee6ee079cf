namespace Orbolo;

/// <summary>How the editor speaks to the designer.</summary>
static class EditAlerts
{
    internal static ZelqResult Tell(string title, string message, Action? closed = null)
    {
        Platform.SystemAlert(title, message, "확인", null, _ => closed?.Invoke());
        return ZelqResult.Success;
    }

    internal static ZelqResult Ask(string title, string message, Action agreed, string yes = "네", string no = "아니요")
    {
        Platform.SystemAlert(title, message, yes, no, isAgreed =>
        {
            if (isAgreed)
                agreed();
        });
        return ZelqResult.Success;
    }
}
