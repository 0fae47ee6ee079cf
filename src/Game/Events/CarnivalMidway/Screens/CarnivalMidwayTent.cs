namespace Orbolo.CarnivalMidway;

/// <summary>The tent at the end of the way, in the colours of a stage. Its place is that of its foot.</summary>
public class CarnivalMidwayTent : Component
{
    [Bound] internal Image tentImg = null!, flagImg = null!, curtainImg_L = null!, curtainImg_R = null!;

    public void SetStage(int stage)
    {
        if (stage is < 1 or > CarnivalMidwayManager.StageCount)
            return;
        tentImg.Sprite = Sprites.Get($"fair_tent{stage}");
        flagImg.Sprite = Sprites.Get($"fair_flag{stage}");
        curtainImg_L.Sprite = Sprites.Get($"fair_curtain_l{stage}");
        curtainImg_R.Sprite = Sprites.Get($"fair_curtain_r{stage}");
    }

    internal static CarnivalMidwayTent Build(Component parent)
    {
        var tent = parent.Rect("Tent", 0, 0).Add<CarnivalMidwayTent>();
        tent.flagImg = tent.Picture("fair_flag1").At(0, 346);
        tent.tentImg = tent.Picture("fair_tent1").Pivot(.5f, 0).At(0, 0);
        tent.curtainImg_L = tent.Picture("fair_curtain_l1").Pivot(0, 0).At(-76, 0);
        tent.curtainImg_R = tent.Picture("fair_curtain_r1").Pivot(1, 0).At(76, 0);
        return tent;
    }
}
