/*
 * Shows frames, avatars and name decorations through pooled views under centerTr, in place of the
 * picture. Both Draw methods fetch a view with TakeView and overwrite the field that held the last
 * one. ReleaseProfileViews must therefore run before them, as DrawNewReward sees to; it also runs
 * when the cell itself is switched off.
 */
namespace Orbolo;

// Frames, avatars and name decorations are shown by the profile's own views.
public partial class RewardDrawer
{
    const int NoPart = -1;

    ProfileCard? profileCard;
    NameDecoView? nameDecoView;

    public Transform? NameDecoTransform => nameDecoView.Live()?.transform;
    public float NameDecoFullScale => nameDecoScale;

    /// <summary>In the units of the cell; 0 when it shows no name.</summary>
    public float GetNameDecoWidth() => nameDecoView != null ? nameDecoView.GetRenderedWidth() * ScaleInCell(nameDecoView.transform) : 0;

    public void ReleaseProfileViews()
    {
        if (profileCard != null)
            PoolWrapper.Abandon(profileCard.gameObject);
        if (nameDecoView != null)
        {
            nameDecoView.Clear();
            PoolWrapper.Abandon(nameDecoView.gameObject);
        }
        // Forgotten at once, so that a second call does not hand back a view which may already
        // serve another cell.
        profileCard = null;
        nameDecoView = null;
    }

    /// <summary>How much wider a part of the cell appears than it is.</summary>
    internal float ScaleInCell(Transform part)
    {
        var scale = 1f;
        // Multiplies the scales from the part up to the cell, without the cell's own: 0.5 inside a
        // parent of 0.8 gives 0.4.
        for (var at = part; at != null && at != transform; at = at.Parent)
            scale *= Math.Abs(at.LocalScale.X);
        return scale;
    }

    void DrawProfileReward(RewardInfo rewardInfo, float profileScale)
    {
        profileCard = TakeView<ProfileCard>();
        if (profileCard == null)
            return;
        profileCard.transform.LocalScale = new(profileScale);
        // SetData takes the avatar first and the frame second; NoPart fills the place of the
        // other. The flag must already be set for this reward.
        if (isProfileFrame)
            profileCard.SetData(NoPart, (int)ProfileManager.GetFrameTypeByItemId(rewardInfo.ItemId));
        else
            profileCard.SetData((int)ProfileManager.GetAvatarTypeByItemId(rewardInfo.ItemId), NoPart);
    }

    void DrawNameDecoReward(RewardInfo rewardInfo, float scale, bool shortName)
    {
        nameDecoView = TakeView<NameDecoView>();
        if (DebugWrapper.CheckAssert(
            nameDecoView != null, static () => "RewardDrawer.DrawNameDecoReward::NameDecoView pool item not found"))
            return;
        var profile = ProfileManager.Instance;
        var name = string.IsNullOrWhiteSpace(profile.CachedName) ? profile.GetOrCreateName() : profile.CachedName;
        // The name goes in before the scale is worked out, because FitNameDecoScale measures the
        // rendered text.
        nameDecoView.SetData(name, ProfileManager.GetNameDecoByItemId(rewardInfo.ItemId), shortName);
        nameDecoView.transform.LocalScale = new(FitNameDecoScale(scale, shortName));
    }

    float FitNameDecoScale(float scale, bool shortName)
    {
        if (shortName || nameDecoMaxWidth <= 0)
            return scale;
        var width = nameDecoView!.GetRenderedWidth();
        // With a limit of 100 and a scale of 0.4, a width of 200 takes 80 and keeps 0.4, while a
        // width of 400 would take 160 and gets 100 / 400 = 0.25.
        return width * scale > nameDecoMaxWidth ? nameDecoMaxWidth / width : scale;
    }

    /// <summary>A pooled view in place of the picture and the count.</summary>
    T? TakeView<T>() where T : Component
    {
        itemImage.Live()?.gameObject.SetActive(false);
        HideCounts();
        // The pool is found by the name of the class, so renaming a view class also changes the
        // pool asked for.
        var view = PoolWrapper.GetItem<T>(typeof(T).Name, centerTr).Data.Live();
        view.Live()?.transform.LocalPosition = Vector3.Zero;
        return view;
    }
}
