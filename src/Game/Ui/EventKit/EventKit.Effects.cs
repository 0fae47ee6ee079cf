namespace Orbolo;

public static partial class EventKit
{
    /// <summary>Rays that turn once in forty seconds.</summary>
    public static Image Rays(this Component parent, float size, Tint colour)
    {
        var rays = parent.Icon("event_rays", size).Tinted(colour).Named("Rays");
        rays.Add<ShineRotate>().zSpeed = -9;
        return rays;
    }

    /// <summary>A soft light behind something.</summary>
    public static Image Halo(this Component parent, float size, Tint colour) =>
        parent.Icon("event_halo", size).Tinted(colour).Named("Halo");

    /// <summary>A picture that floats before rays and a halo, with sparkles around it.</summary>
    /// <param name="glare">Below 1, what stands around it in the scene can be seen better.</param>
    public static Image Hero(this Component parent, string picture, float size, Tint light, float glare = 1)
    {
        var pale = Tint.Lerp(light, Pal.White, .6f);
        parent.Rays(size * 3, pale with { A = .5f * glare });
        parent.Halo(size * 1.6f, pale with { A = .75f * glare });
        var hero = parent.Icon(picture, size).Pivot(.5f, .5f).Bobbing();
        parent.Twinkles(size * 1.5f, size);
        return hero;
    }

    /// <summary>Lets something rise and sink a little, without end.</summary>
    public static T Bobbing<T>(this T part, float distance = 6, float seconds = 2.4f) where T : Component
    {
        part.With<FloatingAnimation>(floating => (floating.moveDistance, floating.duration) = (distance, seconds / 2));
        return part;
    }

    /// <summary>Sparkles that come and go in an area.</summary>
    public static Particles Twinkles(this Component parent, float width, float height, float perSecond = 4) =>
        parent.Rect("Twinkles").Add<Particles>().Stream(perSecond).Local()
            .From(Emitter.Box(new(width, height))).Speed(0).Life(.9f, 1.5f).Size(26, 54)
            .SizeBy((0, 0), (.4f, 1), (1, 0)).Look(EffectPictures.Spark);

    /// <summary>Confetti that is thrown from both lower corners and then keeps falling. It begins when it is switched on.</summary>
    public static RectTransform ConfettiShower(this Component parent)
    {
        const float unit = 100;
        var shower = parent.Rect("Confetti").Fill();
        Paper("Left").At(0, -200, ChildAlign.MiddleLeft).Speed(900, 2000).From(Emitter.Point(66, 36));
        Paper("Right").At(0, -200, ChildAlign.MiddleRight).Speed(900, 2000).From(Emitter.Point(114, 36));
        var rain = Paper("Rain").FromTop(0, -20);
        rain.Bursts.Clear();
        rain.Stream(14).From(Emitter.Line(ScreenContentArea.MaximumWidth / 2, -90, 40)).Speed(80, 200).Gravity(330).Life(4, 6);
        return shower;

        Particles Paper(string name) => shower.Rect(name).Add<Particles>().Confetti(unit).Local();
    }

    /// <summary>A paper cloud that drifts to and fro.</summary>
    public static RectTransform DriftingCloud(this Component parent, float scale = 1, float seconds = 18)
    {
        var cloud = parent.Rect("Cloud").Scaled(scale);
        cloud.Picture("event_cloud").Add<Animator>().State("drift", Clip.Loop(seconds).MoveX((0, -30), (seconds / 2, 30), (seconds, -30)));
        return cloud;
    }
}
