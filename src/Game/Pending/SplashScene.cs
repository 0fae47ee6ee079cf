namespace Orbolo;

/// <summary>The first scene: for now the title picture, with some bubbles that follow the pointer.</summary>
static class SplashScene
{
    [Template("Splash")]
    internal static GameObject Build()
    {
        var camera = new GameObject("Main Camera").Add<Camera>();
        Show("bg_title", camera.transform, 100);
        Show("logo", camera.transform, 50).transform.LocalPosition = new(0, 5, 50);
        string[] colours = ["bbl_red", "bbl_orange", "bbl_green", "bbl_blue"];
        for (var i = 0; i < 12; i++)
        {
            var bubble = Show(colours[i % 4], camera.transform, i);
            bubble.transform.LocalScale = new(.5f, .5f, 1);
            bubble.Add<PointerFollower>().Lag = 1 + i;
        }
        camera.Add<Loading>();
        return camera.gameObject;
    }

    /// <summary>The texts of the device's language.</summary>
    internal static void LoadTexts()
    {
        LocalizationHelper.SetManager(new CustomLocalizationManager());
        LocalizationHelper.Initialize(LocalizationGlobalSetting.CreateForWordsOnly());
    }

    sealed class Loading : Component
    {
        protected override void OnCreate() => LoadTexts();
    }

    static SpriteView Show(string picture, Transform parent, float depth)
    {
        var view = new GameObject(picture, parent).Add<SpriteView>();
        view.Sprite = Sprites.Get(picture);
        view.transform.LocalPosition = new(0, 0, depth);
        return view;
    }

    sealed class PointerFollower : Component
    {
        internal float Lag;

        protected override void OnUpdate()
        {
            var to = Camera.Main!.ScreenToWorld(Pointer.Position);
            transform.LocalPosition = Vector3.Lerp(transform.LocalPosition, new(to, Lag), 1 / (1 + Lag));
        }
    }
}
