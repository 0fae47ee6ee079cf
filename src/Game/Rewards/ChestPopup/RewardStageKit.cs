namespace Orbolo;

/// <summary>What the popups share that show rewards without a panel, on the curtain itself.</summary>
public static class RewardStageKit
{
    /// <summary>An aqua light with slowly turning beams.</summary>
    public static RectTransform RewardLight(this Component parent, float y)
    {
        var light = parent.Rect("Light", 0, 0).At(0, y);
        light.Add<CanvasGroup>();
        light.Add<FadeOnActivate>();
        light.Shade();
        light.Icon("reward_light", 1400);
        light.Icon("reward_beams", 1600).Add<ShineRotate>().zSpeed = -9;
        light.RisingOrbs();
        light.Twinkles(600, 760, perSecond: 6);
        return light;
    }

    /// <summary>Pale orbs that drift upwards through the light.</summary>
    static void RisingOrbs(this Component light) => light.Rect("Orbs").Add<Particles>()
        .Stream(4).Local().From(Emitter.Box(new(760, 1200))).Speed(24, 70).Life(3, 5).Size(14, 64)
        .Colors(Pal.Mint with { A = .1f }, Pal.White with { A = .24f }).Fade(.3f, .6f).Look(EffectPictures.Dot, EffectPictures.Ring);

    /// <summary>A cream plate with a golden rim, 220 across, under something that stands alone in the light.</summary>
    public static RectTransform RewardPlate(this Component parent)
    {
        var plate = parent.Rect("Plate");
        plate.Picture("event_plate");
        plate.Picture("event_plate_rim").Tinted(KeyColour.Honey.Light);
        return plate;
    }

    /// <summary>Lets that plate jump in under a single reward.</summary>
    public static void ShowPlate(this GameObject plate, float duration)
    {
        const float Scale = 1.5f;
        plate.SetActive(true);
        _ = Tween.Scale(plate.transform, 0, Scale, duration).Ease(Ease.OutBack);
    }

    /// <summary>Deepens the curtain, so that the titles and buttons of the page below don't show between the popup's own.</summary>
    public static Image Shade(this Component parent) =>
        parent.Rect("Shade", 6000, 6000).Add<Image>().Tinted(Pal.LagoonDark with { A = .9f }).Untouchable();

    /// <summary>The same, coming with the curtain.</summary>
    public static Image FadingShade(this Component parent)
    {
        var shade = parent.Shade();
        shade.Add<CanvasGroup>();
        shade.Add<FadeOnActivate>();
        return shade;
    }

    /// <summary>Slips that rain down at both sides, and leave the middle to the rewards.</summary>
    public static RectTransform RewardConfetti(this Component parent)
    {
        var confetti = parent.Rect("Confetti", 0, 0);
        foreach (var side in (int[])[-1, 1])
        {
            var burst = confetti.Rect("Burst").At(side * 320, -160).Add<Particles>().Confetti(110, 36);
            var rain = confetti.Rect("Rain").At(side * 310, 680).Add<Particles>()
                .Stream(5).From(Emitter.Line(60, 270, 20)).Life(6).Speed(160, 260).Size(16, 28).Tumble(220)
                .Colors(burst.StartColor).Look(burst.Pictures).Fade(0, .8f);
            burst.SortsAlone = rain.SortsAlone = true;
        }
        return confetti;
    }

    /// <summary>The green button at the foot of the screen.</summary>
    public static CustomButton ClaimButton(this Component parent, string text = "Claim")
    {
        var button = parent.MainButton(text).At(0, -540);
        button.Add<ScaleOnActivate>();
        return button;
    }

    /// <summary>The player's picture in the upper left corner, where frames and avatars fly.</summary>
    public static ProfileBanner ProfileCorner(this Component parent) =>
        Templates.Create(nameof(ProfileBanner), parent.transform, active: false)!.Get<ProfileBanner>()!.At(70, -64, ChildAlign.UpperLeft);

    /// <summary>A gift box with cells of its own, a little below the middle.</summary>
    public static RewardChest GiftBox(this Component parent) =>
        Templates.Create(RewardChestBase.RewardBoxTemplateName, parent.transform)!.Get<RewardChest>()!.At(0, -140);

    /// <summary>Opens that box over so many rewards, and ends when its lid is off.</summary>
    public static async Task OpenOver(this Animator box, int count)
    {
        box.Rebind();
        box.SetTrigger($"{count}");
        await Wait.Seconds(1.05f);
    }
}
