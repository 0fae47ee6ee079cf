namespace Orbolo;

/// <summary>The base of the lobby's banners.</summary>
public abstract class BaseOverlayPack : CustomUIBehaviour
{
    [Bound(Optional = true)] internal CustomButton? btn;

    protected override void OnStart() => btn.Live()?.Clicked.Add(OnClickBtn);

    /// <summary>Shows what may have changed.</summary>
    public abstract void Redraw();

    public abstract void OnClickBtn();
}
