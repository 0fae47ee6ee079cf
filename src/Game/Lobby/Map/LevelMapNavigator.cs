/*
 * Dresses the map's pin for the player or for somebody else and passes its taps on to the profile.
 * Both setters write scale, card, colours and button, so what one has set for these is replaced by
 * the other when a pin changes hands.
 */
namespace Orbolo;

/// <summary>The pin with a player's face that stands on a level.</summary>
public class LevelMapNavigator : Component
{
    const int NoFrame = -1;

    /// <summary>
    /// Has to match the trigger state "jump" that the marker's template defines.
    /// </summary>
    static readonly int hashJump = Animator.Hash("jump");

    [Bound] internal RectTransform scaleRoot = null!;
    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal HueSaturationController bgController = null!;
    [Bound] internal Animator animator = null!;
    [Bound] internal CustomButton btn = null!;

    public Transform BgTr => bgController.transform;

    protected override void OnStart() => btn.Clicked.Add(OnClickNavigator);

    public void SetMyData()
    {
        scaleRoot.LocalScale = Vector3.One;
        profileCard.SetData(ProfileManager.Instance.MyAvaterIdx, NoFrame);
        profileCard.SetEmblem(CollectionManager.Profile.equippedEmblem, ProfileCard.EmblemAnchor.BottomRight);
        bgController.SetValues(0, 0, 0);
        btn.Enabled = true;
    }

    public void SetOtherPlayerData(int avatarIdx)
    {
        scaleRoot.LocalScale = new(0.8f);
        profileCard.SetData(avatarIdx, NoFrame);
        bgController.SetValues(-130, -60, -25);
        // Only the player's own pin opens a profile.
        btn.Enabled = false;
    }

    public void PlayJumpAnimation() => animator.SetTrigger(hashJump);

    public void OnClickNavigator()
    {
        if (Scene.CurrentScene() is not LevelSceneHandler { IsExposureInputLimited: true })
            ProfileBanner.OnClickBannerAsync(profileCard).Forget();
    }
}
