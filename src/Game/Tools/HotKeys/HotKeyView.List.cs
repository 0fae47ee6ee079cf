/*
 * Shows the registered keys on a full-screen curtain that fades in and out. ShowAsync writes both
 * lists anew from keyRegistries before fading in, so they match the keys registered at that
 * moment. A click, Escape or F1 starts HideAsync. While the curtain is up, a modal entry routes
 * key reading to ReadListKeys.
 */
namespace ZelqModule.HotKeyView;

// The list of the keys that work now.
partial class HotKeyView
{
    const KeyCode ListKey = KeyCode.F1;
    const float ShowSeconds = .15f, HideSeconds = .075f;

    [Bound] internal CanvasGroup fadeGroup = null!;
    [Bound] internal GameObject curtain = null!;
    [Bound] internal Label globalHotkeyText = null!;
    [Bound] internal Label localHotkeyText = null!;

    int fadeCount;

    protected override void OnCreate() => HideImmediately();

    public void HideImmediately()
    {
        fadeGroup.Alpha = 0;
        ShowCurtain(false);
    }

    public Task ShowAsync()
    {
        ShowCurtain(true);
        globalHotkeyText.Text = Lines("<b>### Global Hotkeys</b>", areGlobal: true);
        localHotkeyText.Text = Lines("<b>### Hotkeys used by this Page or Popups</b>", areGlobal: false);
        return Fade(1, ShowSeconds);
    }

    public Task HideAsync() => Fade(0, HideSeconds);

    public void OnClickAnywhere() => HideAsync().Forget();

    public void OnEscape() => HideAsync().Forget();

    /// <summary>
    /// The test for null is made first and then compared with areGlobal, so one method serves both
    /// lists.
    /// </summary>
    string Lines(string heading, bool areGlobal) =>
        $"{heading}\n" + string.Concat(keyRegistries.Where(entry => entry.caller is null == areGlobal)
            .Select(static entry => $"{entry.keyBinding}\n"));

    /// <summary>A later fade takes over from an earlier one.</summary>
    async Task Fade(float target, float seconds)
    {
        var start = fadeGroup.Alpha;
        // Each fade takes a number. If the list is hidden while still fading in, the older fade
        // finds a newer number after its next frame and returns without touching the curtain.
        var own = ++fadeCount;
        for (var elapsed = 0f; elapsed < seconds;)
        {
            elapsed += Time.Delta;
            fadeGroup.Alpha = Math.Clamp(fadeGroup.Alpha + (target - start) * elapsed / seconds, 0, 1);
            await Wait.NextFrame(Alive);
            if (own != fadeCount)
                return;
        }
        // The curtain stays active during a fade out and goes only at its end.
        ShowCurtain(target != 0);
    }

    void ShowCurtain(bool isShown)
    {
        curtain.SetActive(isShown);
        // Closing first keeps a repeated show from opening a second modal entry for the curtain.
        Modal.Close(curtain);
        if (isShown)
            Modal.Open(curtain, ReadListKeys);
    }

    void ReadListKeys()
    {
        // Escape counts when released, F1 when pressed.
        if (Keyboard.Up(KeyCode.Escape) || Keyboard.Down(ListKey))
            OnEscape();
    }

    [Template(nameof(HotKeyView))]
    static GameObject Build()
    {
        var view = new GameObject(nameof(HotKeyView)).Add<HotKeyView>();
        var canvas = view.FlatCanvas(Flat.KeyListOrder);
        view.fadeGroup = canvas.Add<CanvasGroup>();
        var curtain = canvas.FlatBackground(Pal.LagoonDark with { A = .92f }).Named("Curtain");
        curtain.Add<Button>().OnClick(view.OnClickAnywhere);
        view.curtain = curtain.gameObject;
        var column = curtain.FlatColumn(padding: 32, spacing: 16).Fill();
        view.globalHotkeyText = column.FlatNote("", 22, Pal.White);
        view.localHotkeyText = column.FlatNote("", 22, Pal.White);
        return view.gameObject;
    }
}
