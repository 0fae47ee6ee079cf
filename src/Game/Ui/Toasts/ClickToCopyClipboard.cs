namespace Orbolo;

/// <summary>Copies a text when it is clicked, and says so.</summary>
public class ClickToCopyClipboard : Component, IPointerClick
{
    [Bound] internal Label copyTargetText = null!;

    public void OnPointerClick(PointerEvent e)
    {
        Clipboard.Text = copyTargetText.Text;
        ToastPopup2.Instance.Live()?.Show("Copied!");
    }
}
