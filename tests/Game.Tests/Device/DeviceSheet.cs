namespace Orbolo.Tests;

/// <summary>
/// The device's uppermost sheet, as a player sees it. Sheets open only with
/// <c>Outside.World = new Desk()</c>, and slide in for 0.2 s.
/// </summary>
static class DeviceSheet
{
    /// <summary>"PurchaseSheet", "AdSheet", "SignInSheet", "PageSheet" or "AlertSheet"; null while none is open.</summary>
    internal static string? Name => Top?.gameObject.Name;

    internal static string Text => string.Join('\n', Top!.AllInChildren<Label>().Select(label => label.Text));

    static Sheet? Top =>
        SceneTree.AllRoots().Where(root => root.ActiveSelf).Select(root => root.Get<Sheet>()).LastOrDefault(sheet => sheet != null);

    /// <summary>Clicks the button or field whose text begins so.</summary>
    internal static void Click(string text)
    {
        var rect = Top!.AllInChildren<Selectable>().First(control => control.gameObject.Name.StartsWith(text)).gameObject.rect;
        InputQueue.Click(CanvasPoint.ToScreen(rect, rect.Rect.Centre));
    }
}
