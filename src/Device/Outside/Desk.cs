using SDL;

namespace Orbolo.Device;

/// <summary>The outside as a desktop has it: questions in the window, pages in the player's browser.</summary>
public sealed class Desk : IOutside
{
    public Task<Answer> Ask(Question question) => AlertWindow.Show(question);

    /// <summary>The system opens anything, programs too.</summary>
    public void OpenUrl(string url)
    {
        if (!Outside.CanOpen(url)) return;
        if (!SDL3.SDL_OpenURL(url)) EngineLog.Warning($"{url} can't be opened: {SDL3.SDL_GetError()}");
    }

    public void CopyText(string text) => Clipboard.Text = text;
}
