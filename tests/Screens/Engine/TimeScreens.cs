using System.Collections;

namespace Orbolo.Screens;

/// <summary>
/// What goes on by itself: bodies that fall, routines and tasks that wait, and
/// input that arrives. Dots show where things have been.
/// </summary>
static class TimeScreens
{
    static SpriteView Dot(Vector3 at, float size, uint colour)
    {
        var dot = SpriteScreens.Square(at.X, at.Y, size, colour);
        dot.Sprite = EffectPictures.Dot;
        return dot;
    }

    sealed class LeavesDots : Component
    {
        protected internal override void OnUpdate()
        {
            if (Time.Frame % 3 == 0) Dot(transform.Position, .12f, 0x8C7FB8);
        }
    }

    /// <summary>Three bodies get the same push. Only two of them are bouncy, and meet the big one that stands still.</summary>
    [Screen("falling", Seconds = 2.1f)]
    internal static void Falling()
    {
        SpriteScreens.World(0x3B2F63);
        var rock = Dot(new(0, -3, 0), 4, 0xFFE27A);
        rock.Add<PhysicsBody>().IsStatic = true;
        rock.Add<CircleCollider>().Bounciness = 1;
        for (var i = 0; i < 3; i++)
        {
            var ball = Dot(new(i * 2 - 3.5f, 5, 0), .8f, 0x5AC8FF);
            ball.Order = 1;
            ball.Add<LeavesDots>();
            ball.Add<CircleCollider>().Bounciness = i == 1 ? 0 : .8f;
            var body = ball.Add<PhysicsBody>();
            body.Mass = .5f;
            body.AddImpulse(new(.5f, 2));
        }
    }

    sealed class Lamps : Component
    {
        protected internal override void OnStart()
        {
            StartRoutine(Upper());
            Lower().Forget();
        }

        /// <summary>A routine ends when its object is switched off.</summary>
        static IEnumerator Upper()
        {
            for (var x = -4; x <= 4; x++)
            {
                Dot(new(x, 2, 0), .8f, 0xFFE27A);
                yield return Wait.Seconds(.1f);
            }
        }

        /// <summary>A task ends with the token that it hands over.</summary>
        async Task Lower()
        {
            for (var x = -4; x <= 4; x++)
                await Tween.Scale(Dot(new(x, -2, 0), .8f, 0x5AC8FF), from: 0, to: .8f, .2f).Ease(Ease.OutBack).Await(Alive);
        }
    }

    /// <summary>After 0.65 seconds: seven lamps that came every 0.1 s, and below them the fourth that grows for 0.2 s.</summary>
    [Screen("waiting", Seconds = .65f)]
    internal static void Waiting()
    {
        SpriteScreens.World(0x3B2F63);
        new GameObject("Lamps").Add<Lamps>();
    }

    sealed class Brush : Component
    {
        protected internal override void OnUpdate()
        {
            Vector3 at = new(Camera.Main!.ScreenToWorld(Pointer.Position), 0);
            if (Pointer.Held) Dot(at, .3f, 0x5AC8FF);
            if (Pointer.Down) Dot(at, .9f, 0x6BD46B);
            if (Pointer.Up) Dot(at, .9f, 0xFF5A5A);
        }
    }

    /// <summary>
    /// A drag and a click from a script, as the pointer's readers see them: green where it goes down, red where it goes up.
    /// </summary>
    [Screen("pointer", Seconds = 1.5f)]
    internal static void Pointers()
    {
        SpriteScreens.World(0x3B2F63);
        new GameObject("Brush").Add<Brush>();
        var script = Storage.PathOf("sample.input");
        File.WriteAllText(script, """
            0.1 drag 150 300 560 900 0.8
            1.2 click 360 1000
            """);
        InputScript.Load(script);
    }
}
