namespace Orbolo.ABTest;

/// <summary>Lets an element differ between the players of the master levels and those of any other set.</summary>
public abstract class ABTestChanger : Component
{
    protected const string Master = "MASTER";

    /// <param name="prefix">The name of the player's set of levels.</param>
    public abstract void Refresh(string prefix);

    protected override void OnEnable()
    {
        Refresh(PlayerInfo.Prefix);
        PlayerInfo.onDatasetChanged += Refresh;
    }

    protected override void OnDisable() => PlayerInfo.onDatasetChanged -= Refresh;
}

/// <summary>Shows one of two objects.</summary>
public class ABTestOnOffChanger : ABTestChanger
{
    [Bound(Optional = true)] internal GameObject? rootMaster, rootB;

    public override void Refresh(string prefix)
    {
        rootMaster.Live()?.SetActive(prefix == Master);
        rootB.Live()?.SetActive(prefix != Master);
    }
}

/// <summary>Gives the image on its object one of two pictures.</summary>
public class ABTestSpriteChanger : ABTestChanger
{
    [Bound(Optional = true)] internal Sprite? spriteMaster, spriteB;
    [Bound] internal bool setNativeSize = true;

    public override void Refresh(string prefix)
    {
        if (!gameObject.TryGet<Image>(out var image))
            return;
        image.Sprite = prefix == Master ? spriteMaster : spriteB;
        if (setNativeSize)
            image.SetNativeSize();
    }
}
