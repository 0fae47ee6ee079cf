namespace Orbolo;

/// <summary>The first scene: for now some bubbles that follow the pointer.</summary>
static class SplashScene
{
    [Template("Splash")]
    internal static GameObject Build()
    {
        var camera = new GameObject("Main Camera").Add<Camera>();
        camera.Background = Tint.Hex(0x5AA9F0);
        for (var i = 0; i < 12; i++)
        {
            var view = new GameObject("Bubble", camera.transform).Add<SpriteView>();
            view.Sprite = Sprites.White;
            view.Color = Tint.Hex(i % 2 == 0 ? 0xF2C744u : 0xE84C4Cu);
            view.Add<PointerFollower>().Lag = 1 + i;
        }
        return camera.gameObject;
    }

    sealed class PointerFollower : Component
    {
        internal float Lag;

        protected override void OnUpdate()
        {
            var to = Camera.Main!.ScreenToWorld(Pointer.Position);
            transform.LocalPosition = Vector3.Lerp(transform.LocalPosition, new(to, Lag), 1 / (1 + Lag));
            transform.LocalAngle += Time.Delta * 60;
        }
    }
}
