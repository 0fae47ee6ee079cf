namespace Orbolo;

/// <summary>The banner of a feature that isn't in the game yet: it never shows.</summary>
public abstract class AbsentBanner : BaseOverlayPack
{
    protected static Task<ZelqResult> Done => Task.FromResult(ZelqResult.Success);

    public bool IsLockedPreview => false;

    public static GameObject Build<T>() where T : Component, new()
    {
        var root = Blank<T>();
        root.SetActive(false);
        return root;
    }

    /// <summary>An empty place with the component on it.</summary>
    public static GameObject Blank<T>() where T : Component, new() => GameObject.Rect(typeof(T).Name).Add<T>().gameObject;

    public override void Redraw() => gameObject.SetActive(false);

    public override void OnClickBtn()
    {
    }
}
