namespace Orbolo;

/// <summary>How the editor speaks to the designer. The device drops an alert while another is open, so they take turns here.</summary>
static class EditAlerts
{
    /// <summary>The first one is open.</summary>
    static readonly Queue<Action> alerts = [];

    internal static ZelqResult Tell(string title, string message, Action? closed = null) =>
        Show(title, message, "확인", "", _ => closed?.Invoke());

    internal static ZelqResult Ask(string title, string message, Action agreed, string yes = "네", string no = "아니요") =>
        Show(title, message, yes, no, isAgreed =>
        {
            if (isAgreed)
                agreed();
        });

    /// <param name="no">Empty for a single button.</param>
    internal static ZelqResult Show(string title, string message, string yes, string no, Action<bool> answered)
    {
        alerts.Enqueue(() => Common.SystemAlertOnPlayMode(title, message, yes, no, isAgreed =>
        {
            Platform.SafeCallback(answered, isAgreed);
            TaskManager.DoNextFrame(ShowNext);
        }));
        if (alerts.Count == 1)
            alerts.Peek()();
        return ZelqResult.Success;
    }

    static void ShowNext()
    {
        alerts.Dequeue();
        if (alerts.TryPeek(out var next))
            next();
    }
}
