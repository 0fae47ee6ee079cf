namespace Orbolo.Device;

/// <summary>What lies outside the game's own screens: the desktop program says how it looks there.</summary>
public interface IOutside
{
    Task<Answer> Ask(Question question);
    void OpenUrl(string url);
    void CopyText(string text);

    /// <summary>A short word that takes no input and doesn't pause the game.</summary>
    void Announce(string title, string text) { }
}

/// <summary>
/// The game leaves its own screens for a while. As on a phone that is a pause and a resume, which the game counts on.
/// Without a display, and in tests, nothing opens and every question is answered with its first button.
/// </summary>
public static class Outside
{
    static double nextAnnouncement;

    public static IOutside? World { get; set; }

    /// <summary>Set while the player needs what an announcement would cover. It comes afterwards.</summary>
    public static bool HoldsAnnouncements { get; set; }

    /// <summary>One after the other.</summary>
    public static async Task Announce(string title, string text)
    {
        const double Apart = 2;
        await Wait.Until(static () => !HoldsAnnouncements && Time.Unscaled >= nextAnnouncement);
        nextAnnouncement = Time.Unscaled + Apart;
        World?.Announce(title, text);
    }

    public static async Task<Answer> Ask(Question question)
    {
        // Not inside the call that asks: the answer of a phone comes later too.
        await Wait.NextFrame();
        return await Cover(question);
    }

    /// <summary>Pauses the game at once.</summary>
    internal static async Task<Answer> Cover(Question question)
    {
        GameLoop.TellPause(true);
        try
        {
            return World is null ? new Answer(0) : await World.Ask(question);
        }
        catch (Exception exception)
        {
            // Whoever asked waits without a limit, so a question that can't be shown counts as closed.
            EngineLog.Error($"\"{question.Title}\" can't be asked: {exception}");
            return new Answer(-1);
        }
        finally
        {
            GameLoop.TellPause(false);
        }
    }

    public static async Task OpenUrl(string url)
    {
        if (!CanOpen(url))
        {
            EngineLog.Warning($"Only web pages and mail addresses are opened, not \"{url}\".");
            return;
        }
        await Wait.NextFrame();
        GameLoop.TellPause(true);
        World?.OpenUrl(url);
        GameLoop.TellPause(false);
    }

    /// <summary>The system would also start programs by their address. That of the store never reaches it.</summary>
    public static bool CanOpen(string? url) =>
        System.Uri.TryCreate(url, UriKind.Absolute, out var address)
        && address.Scheme is "http" or "https" or "mailto" or Pages.StoreScheme;

    /// <summary>Sharing on a desktop: the text waits in the clipboard.</summary>
    public static void Share(string text) => World?.CopyText(text);
}
