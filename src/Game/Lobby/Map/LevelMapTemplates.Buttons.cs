/*
 * Builds the things that stand on the road in code: level button, glow, fire, chest and marker.
 * Each template method makes the objects, fills the component's bound fields and returns the root.
 * Names are contracts here: pools and scripts ask for templates and animation states by name, and
 * clips find their parts by the names given to children. Children made later are drawn over
 * earlier ones, so the order of the lines is the order of the layers.
 */
namespace Orbolo;

// What stands on the road.
static partial class LevelMapTemplates
{
    static T Tappable<T>(float width, float height) where T : Component, new()
    {
        // The clear image makes the whole area tappable, whatever the pictures inside cover. The
        // button is added before the component, because LevelButtonBase.OnCreate looks for a
        // CustomButton beside it.
        var area = GameObject.Rect(typeof(T).Name).rect.Sized(width, height).Add<Image>().Tinted(Tint.Clear);
        area.AsButton();
        return area.Add<T>();
    }

    [Template(nameof(LevelButton))]
    static GameObject Level()
    {
        var button = Tappable<LevelButton>(108, 108);
        var body = button.Rect("Body");
        var drawer = button.levelButtonDrawer = body.Add<LevelButtonDrawer>();
        // Made first in the body, so the flames stand behind the ball.
        drawer.fireDecoRoot = body.Rect("Fire", 0, 0);
        // These pictures only hold the place until SetData chooses by state and difficulty.
        drawer.bottomImage = body.Picture("obj_levelball_bottom_normal");
        drawer.topImage = body.Picture("obj_levelball_lock");
        button.shineObj = body.Picture("fx_sparkle").Sized(30, 30).At(-34, 32).Named("Shine").gameObject;
        button.levelNumberText = body.Label("", new(33, Pal.White, Outline: Tone.Blue), 70).At(0, 4);
        drawer.decoImage = body.Picture("img_skull_s_hard").At(36, 28);
        button.seasonalDecoImage = body.Picture("icon_gift").At(0, 14).Off();

        var stars = body.Row(spacing: -5, 100, 34).At(0, -40).Named("Stars");
        // The whole row is the unlockObj, so one switch hides all three stars, while each is lit
        // by itself.
        button.unlockObj = stars.gameObject;
        button.star = [.. Enumerable.Range(0, 3).Select(_ => stars.Icon("star", 32).gameObject)];
        button.clearFirstFxStar = button.Rect("Fx_star").Off().Add<Particles>().Sparks(unit: 90, number: 20).gameObject;
        // LevelButton plays "Clear_First" by name. The stars stay at scale 0 until 0.12 seconds,
        // swell to 1.4 at 0.3 and settle at 1 by 0.55, just after the body has come to rest at
        // 0.45.
        button.clearFirstAnimator = button.Add<Animator>().State("Rest").State("Clear_First", new Clip(1.2f)
            .Part("Body").Scale((0, .8f), (.16f, 1.3f, Ease.OutQuad), (.45f, 1f, Ease.OutBack))
            .Part("Stars").Scale((0, 0f), (.12f, 0f), (.3f, 1.4f, Ease.OutQuad), (.55f, 1f))
            .Part("Fx_star").Active((0, true), (1.2f, false)));
        button.clearFirstAnimator.Enabled = false;
        return button.gameObject;
    }

    [Template("LevelButtonEffect")]
    static GameObject Glow()
    {
        var glow = GameObject.Rect("LevelButtonEffect");
        glow.rect.Picture("map_glow").Named("Halo");
        glow.rect.Picture("map_glow").Named("Wave");
        // Both loops hide their seam: the halo ends at the .96 it began with, and the wave has
        // faded to nothing when it jumps back from 1.45 to .8.
        glow.Add<Animator>().State("Glow", Clip.Loop(1.8f)
            .Part("Halo").Scale((0, .96f), (.9f, 1.04f), (1.8f, .96f))
            .Part("Wave").Scale((0, .8f), (1.8f, 1.45f, Ease.OutQuad)).Alpha((0, 1f), (1.8f, 0f)));
        return glow;
    }

    [Template("LevelButtonFireDeco")]
    static GameObject Fire()
    {
        var fire = GameObject.Rect("LevelButtonFireDeco");
        fire.rect.Picture("map_fire").Named("Flames").At(0, -30);
        // Height and angle end on their first values, .94 and -2, so the loop doesn't jerk.
        fire.Add<Animator>().State("Burn", Clip.Loop(.9f).Part("Flames")
            .ScaleY((0, .94f), (.3f, 1.06f), (.55f, .98f), (.7f, 1.03f), (.9f, .94f))
            .Angle((0, -2f), (.45f, 2f), (.9f, -2f)));
        return fire;
    }

    [Template(nameof(ChestLevelButton))]
    static GameObject Chest()
    {
        var button = Tappable<ChestLevelButton>(130, 150);
        // The chest's own place is measured from its plate.
        var root = button.Rect("Scale", 0, 0).At(0, -14);
        button.scaleRoot = root;
        // Made before the plate, so the rays shine from behind it.
        var rays = root.Rays(270, Pal.White with { A = .8f }).At(0, 40);
        root.Picture("map_chest_plate");
        button.chestImg = root.Picture("icon_chest_levelclear");
        button.shineObjs = [rays.gameObject, root.Twinkles(130, 100, 2).At(0, 50).gameObject];

        var flag = root.Picture("map_flag").At(0, -30);
        button.flagGroup = flag.gameObject;
        button.levelText = flag.Label("", new(28, Pal.White, Outline: Tone.Yellow), 100).At(0, 2);
        button.premiumTextHelper = button.levelText.Add<PremiumTextHelper>();
        button.targetFontMaterialName = "MikadoBold_Normal_Yellow_Outline_Shadow_Thick";
        button.confetti = root.Rect("Confetti").At(0, 60).Off().Add<Particles>().Confetti(unit: 40, number: 14)
            .Every(2.4f).Local().gameObject;

        // Hangs on the button and not on the "Scale" root, so scaling the chest doesn't move the
        // marker's place.
        button.navigatorPosition = button.Rect("Marker", 0, 0).At(0, 70);
        button.textBubble = button.Bubble(250).At(0, ChestLevelButton.BubbleAbove);
        // One above the marker's layer, so the bubble isn't covered by a pin on the chest.
        Lift(button.textBubble, LevelSceneLayerManager.NavigatorLayer + 1);
        return button.gameObject;
    }

    [Template(nameof(LevelMapNavigator))]
    static GameObject Marker()
    {
        var marker = GameObject.Rect(nameof(LevelMapNavigator)).Add<LevelMapNavigator>();
        // The marker gets a canvas of its own to rise above the rows, and with it a raycaster so
        // that the pin can still be tapped.
        Lift(marker, LevelSceneLayerManager.NavigatorLayer).Add<UiRaycaster>();
        // The setters scale this root and the clips scale "Body" inside it, so another player's
        // 0.8 and the squash of a jump multiply instead of overwriting each other.
        marker.scaleRoot = marker.Rect("Scale", 0, 0);
        var pin = marker.scaleRoot.Rect("Body", 0, 0).Picture("map_pin");
        marker.btn = pin.AsButton();
        marker.bgController = pin.Add<HueSaturationController>();
        marker.profileCard = Templates.Get(nameof(ProfileCard))!.Create<ProfileCard>(pin.transform).Scaled(.37f)
            .At(0, -40, ChildAlign.UpperCentre);
        // The jump is timed to LevelNavigatorController.JumpAsync, which waits 350 ms and then
        // flies for half a second. The pin crouches until 0.3, stretches as it leaves, lands at
        // about 0.85 and is squashed again at 0.92.
        marker.animator = marker.Add<Animator>()
            .State("idle", Clip.Loop(1.8f).Part("Body").MoveY((0, 0f), (.9f, 6f), (1.8f, 0f)))
            .TriggerState("jump", new Clip(1.15f).Part("Body")
                .ScaleX((0, 1f), (.3f, 1.18f), (.42f, .88f), (.8f, 1f), (.92f, 1.16f), (1.15f, 1f, Ease.OutBack))
                .ScaleY((0, 1f), (.3f, .76f), (.42f, 1.16f), (.8f, 1f), (.92f, .82f), (1.15f, 1f, Ease.OutBack)))
            .Then("jump", "idle");
        return marker.gameObject;
    }

    /// <summary>Above all rows of the map.</summary>
    static Canvas Lift(Component part, int order)
    {
        var canvas = part.Add<Canvas>();
        // Without this the canvas would keep its parent's order and the number below would have no
        // effect.
        canvas.OverridesSorting = true;
        canvas.Order = order;
        return canvas;
    }
}
