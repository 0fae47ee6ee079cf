using SDL;

namespace Orbolo.Device;

/// <summary>The outside as a desktop has it: sheets and the game's own pages in the window, other pages in the player's browser.</summary>
public sealed class Desk : IOutside
{
    public Task<Answer> Ask(Question question) => question.Kind switch
    {
        QuestionKind.SignIn => Sheet.Show<SignInSheet>(question),
        QuestionKind.Purchase => Sheet.Show<PurchaseSheet>(question),
        QuestionKind.Ad => Sheet.Show<AdSheet>(question),
        QuestionKind.Page => Sheet.Show<PageSheet>(question),
        _ => Sheet.Show<AlertSheet>(question),
    };

    /// <summary>The system opens anything, programs too.</summary>
    public void OpenUrl(string url)
    {
        if (!Outside.CanOpen(url))
            return;
        if (Pages.NameOf(url) is { } name)
            Outside.Cover(Pages.Read(name)).Forget();
        else if (!SDL3.SDL_OpenURL(url))
            EngineLog.Warning($"{url} can't be opened: {SDL3.SDL_GetError()}");
    }

    public void CopyText(string text) => Clipboard.Text = text;

    public void Announce(string title, string text) => Strip.Show(title, text);
}
