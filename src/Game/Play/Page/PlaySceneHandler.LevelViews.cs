/*
 * Chooses the level's background and looks after two objects that live only while a level runs,
 * the beam notice and the welcome bonus. LoadLevel has them made through AllocateDynamicObjects,
 * and ClearScene destroys them through ReleaseDynamicObjects.
 */
namespace Orbolo;

// What the page has only while a level runs.
partial class PlaySceneHandler
{
    /// <summary>The notice of a charged beam.</summary>
    [Bound(Optional = true)] internal Animator? beamShotAnimator;
    [Bound] internal Image scenery = null!;
    WelcomeBonus? welcomeBonus;

    /// <summary>The land of the map's chapter in which the level lies.</summary>
    void ShowScenery(int levelNumber)
    {
        var chapter = MapScenery.ChapterOf(levelNumber, MapScenery.Chapters);
        // A chapter without a picture of its own falls back to the common one.
        scenery.Sprite = Sprites.Find("bg_play_" + chapter.name) ?? Sprites.Get("bg_play");
    }

    public ZelqResult AllocateDynamicObjects(bool isSuperBooster)
    {
        // A notice that exists is kept as it is; isSuperBooster matters only at creation.
        if (beamShotAnimator == null)
        {
            beamShotAnimator = Templates.Create(isSuperBooster ? "NotifyTextSuperBeam" : "NotifyTextBeam", form)!.Get<Animator>();
            beamShotAnimator!.transform.LocalScale = Vector3.One;
            beamShotAnimator.Get<HideAnimator>()!.puzzleCtrl = puzzleCtrl;
        }
        if (welcomeBonus == null && WelcomeBackHelper.NotConnectedDay is > 0 and var days)
        {
            CreateWelcomeBonus()
                .Initialize(aniRemainCount, remainCount, AddRemainCount, OnRemainCountChanged,
                    new(WelcomeBonus.MoveBonusType.Welcomeback, days));
            // The bonus is set up but stays hidden until something else shows it.
            welcomeBonus!.gameObject.SetActive(false);
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    WelcomeBonus CreateWelcomeBonus()
    {
        welcomeBonus = welcomeBonus.Live() ?? Templates.Get("WelcomeBonus")!.Create<WelcomeBonus>(overlayCanvas.transform);
        welcomeBonus.transform.LocalScale = Vector3.One;
        welcomeBonus.transform.LocalPosition = new(0, 43, 0);
        return welcomeBonus;
    }

    public ZelqResult ReleaseDynamicObjects()
    {
        Destroy(beamShotAnimator.Live()?.gameObject);
        Destroy(welcomeBonus.Live()?.gameObject);
        // RePlay clears and loads in one go, so the fields must be null at once, or
        // AllocateDynamicObjects could keep objects that are being destroyed.
        beamShotAnimator = null;
        welcomeBonus = null;
        return ZelqResult.Success;
    }
}
