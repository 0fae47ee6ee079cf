/*
 * Runs a hidden GameWindow and checks input, pausing, pacing and pixels through it. Push puts
 * made-up SDL events in the queue, Play runs the window for a number of frames, and Watcher writes
 * down what a component was told, so an input test clears Seen, pushes, plays and compares. The
 * drawing tests read pixels back instead, through Snapshot or DrawRunner. A pixel is a uint with
 * red in its lowest byte, while Tint.Hex takes red in the highest of three.
 */
using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Orbolo.Tests;

/// <summary>A real window without a display: what the system reports reaches the game.</summary>
public sealed class WindowTests : EngineTest
{
    readonly GameWindow window;
    readonly Watcher watcher;

    public WindowTests()
    {
        window = new(new() { Size = (360, 640), IsHidden = true });
        new GameObject("Camera").Add<Camera>();
        watcher = new GameObject("Watcher").Add<Watcher>();
    }

    public override void Dispose()
    {
        window.Dispose();
        base.Dispose();
    }

    sealed class Watcher : Component
    {
        internal readonly List<string> Seen = [];

        protected internal override void OnUpdate()
        {
            if (Pointer.Down)
                Seen.Add($"down {Pointer.Position.X} {Pointer.Position.Y}");
            if (Pointer.Up)
                Seen.Add("up");
            if (Keyboard.Down(KeyCode.Escape))
                Seen.Add("escape");
            if (Keyboard.Text != "")
                Seen.Add(Keyboard.Text);
        }

        /// <summary>
        /// The screen saver's state is read inside the hook, so the window has to switch it before
        /// it tells the components.
        /// </summary>
        protected internal override void OnApplicationPause(bool isPaused) =>
            Seen.Add((isPaused ? "paused" : "resumed") + (SDL_ScreenSaverEnabled() ? ", the screen may sleep" : ", the screen stays on"));

        protected internal override void OnApplicationFocus(bool hasFocus) => Seen.Add(hasFocus ? "focus" : "no focus");
    }

    /// <summary>
    /// Run takes a point in time, not a count. Half a frame is taken off so that the end falls
    /// between two steps of 1/60 s and rounding cannot add or lose one: 2 frames end 1.5 / 60 =
    /// 0.025 s from now.
    /// </summary>
    void Play(int frames) => window.Run(Time.Unscaled + (frames - .5) / 60);

    static unsafe void Push(SDL_EventType type, ulong milliseconds = 1, float x = 0, float y = 0, SDL_Keycode key = 0)
    {
        var next = new SDL_Event { type = (uint)type };
        // SDL_Event is a union: the button and key fields share their bytes, so just those that
        // belong to the type are written.
        if (type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP)
        {
            next.button.x = x;
            next.button.y = y;
            next.button.button = 1;
            next.button.down = type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN;
        }
        if (key != 0)
            next.key.key = key;
        // SDL counts timestamps in nanoseconds. It would replace a zero by the present time, which
        // the default of 1 avoids.
        next.common.timestamp = milliseconds * 1_000_000;
        SDL_PushEvent(&next);
    }

    /// <summary>
    /// The window is 640 high and the game counts from the bottom, so y 40 is expected as 600 and
    /// 640 as 0. The second press comes 2 ms after the release and is dropped together with its own
    /// release; the one at 200 ms counts.
    /// </summary>
    [Fact]
    public void Clicks_arrive_in_our_pixels_and_their_echo_does_not()
    {
        Play(2);
        watcher.Seen.Clear();
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 100, 90, 40);
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 101, 90, 40);
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 103, 90, 40);
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 104, 90, 40);
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 200, 10, 640);
        Push(SDL_EventType.SDL_EVENT_KEY_DOWN, key: SDL_Keycode.SDLK_AC_BACK);
        Play(5);
        Assert.Equal(["down 90 600", "up", "down 10 0", "escape"], watcher.Seen);
    }

    [Fact]
    public void A_minimised_game_stands_still_until_it_is_restored_or_closed()
    {
        Play(2);
        watcher.Seen.Clear();
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        var frame = Time.Frame;
        // Play blocks this thread while the window is minimised, so another one has to push the
        // events. The quit ends Play long before its 600 frames, ten seconds, are over.
        var restore = Task.Run(async () =>
        {
            await Task.Delay(150);
            Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            Push(SDL_EventType.SDL_EVENT_QUIT);
        });
        Play(600);
        Assert.True(restore.IsCompleted && GameLoop.QuitRequested);
        Assert.InRange(Time.Frame - frame, 0, 1);
        Assert.Equal(["no focus", "paused, the screen may sleep", "resumed, the screen stays on"], watcher.Seen);
    }

    /// <summary>Takes its time for each picture and each step.</summary>
    sealed class Slow : Graphic
    {
        internal readonly List<int> Shown = [];
        internal int PictureMilliseconds, StepMilliseconds;

        protected internal override void Draw(Batch batch)
        {
            Shown.Add(Time.Frame);
            Thread.Sleep(PictureMilliseconds);
        }

        protected internal override void OnUpdate() => Thread.Sleep(StepMilliseconds);
    }

    /// <summary>
    /// Shown holds the frame number of each picture, so the difference of two neighbours is the
    /// number of steps between them. 120 ms would be 7.2 steps of 1/60 s, but no more than 6 are
    /// expected.
    /// </summary>
    [Theory]
    [InlineData(120, 0, 6)]
    [InlineData(0, 60, 2)] // more of these would take longer than the time that they make up for
    public void Slow_pictures_do_not_slow_the_game_down(int pictureMilliseconds, int stepMilliseconds, int stepsAPicture)
    {
        var slow = new GameObject("Slow").Add<Slow>();
        (slow.PictureMilliseconds, slow.StepMilliseconds) = (pictureMilliseconds, stepMilliseconds);
        Play(1 + 8 * stepsAPicture);
        // On a busy machine a picture now and then comes sooner: the steps before it have taken too long.
        Assert.Equal(stepsAPicture, slow.Shown.Zip(slow.Shown.Skip(1), static (last, next) => next - last).Max());
    }

    sealed class Sleeper : Component
    {
        protected internal override void OnStart() => Thread.Sleep(1000);
    }

    /// <summary>
    /// 30 frames take about 0.49 s on top of the 1 s in OnStart, near 1.5 s in all. If the missed
    /// second were made up at once, Play would end soon after 1 s and fail the bound of 1.2.
    /// </summary>
    [Fact]
    public void A_game_that_was_held_up_does_not_race_through_what_it_missed()
    {
        new GameObject("Sleeper").Add<Sleeper>();
        var begin = Stopwatch.GetTimestamp();
        Play(30);
        Assert.True(Stopwatch.GetElapsedTime(begin).TotalSeconds > 1.2);
    }

    [Fact]
    public void The_window_shows_what_is_drawn_and_can_be_saved()
    {
        Camera.Main!.Background = Tint.Hex(0x102030);
        var square = new GameObject("Square").Add<SpriteView>();
        square.Sprite = Sprites.White;
        square.Color = Tint.Hex(0xFF8000);
        Play(1);
        var pixels = Snapshot.TakePixels(360, 640)!;
        Assert.Equal((0xFF302010, 0xFF0080FF), (pixels[0], pixels[320 * 360 + 180]));
        Assert.True(Snapshot.Save(Path.Combine(Folder, "screen.png")));
        Assert.Equal([0x89, (byte)'P', (byte)'N', (byte)'G'], File.ReadAllBytes(Path.Combine(Folder, "screen.png"))[..4]);
    }

    [Fact]
    public void A_shader_with_a_mistake_is_named_and_the_picture_drawn_plainly()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "shaders"));
        File.WriteAllText(Path.Combine(Folder, "shaders", "broken.glsl"), "vec4 shade()\n{\n    return colour;\n}\n");
        var square = new GameObject("Square").Add<SpriteView>();
        square.Sprite = Sprites.White;
        square.Material = new Material("broken", Shader.Get("broken"));
        Assert.Equal(0xFFFFFFFF, Snapshot.TakePixels(360, 640)![320 * 360 + 180]);
        // The unknown name stands in the third line of the file, and the message has to give that
        // line.
        ExpectFailure("The shader \"broken\" has a mistake: 0:3");
    }

    [Fact]
    public void A_mask_that_stands_beside_the_middle_cuts_its_content_there()
    {
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        var mask = Picture(canvas.transform, 0, 200, 100, 0xFF0000);
        mask.Add<Mask>();
        Picture(mask.transform, 0, 0, 400, 0x00FF00);
        Play(2);
        var pixels = new uint[360 * 640];
        DrawRunner.Gpu!.Read(360, 640, pixels);
        // The canvas has two units to a pixel here, so the mask's centre lies 100 pixels above the
        // middle, at row 220, and it covers rows 195 to 245. Row 180 lies in the content but
        // outside the mask; 320 is the middle of the window and 420 the mirror image of 220.
        Assert.Equal([0xFF000000, 0xFF00FF00, 0xFF000000, 0xFF000000], new[] { 180, 220, 320, 420 }.Select(row => pixels[row * 360 + 180]));
    }

    [Fact]
    public void A_scene_that_asks_for_every_page_has_few_read_ahead_and_still_shows_all()
    {
        const int Side = 512;
        var numbers = Enumerable.Range(0, 24).ToArray();
        // Gives each page its own red from 10 to 240, so that a picture drawn from a wrong page
        // shows.
        static uint ColourOf(int page) => 0xFF000000 | (uint)(page * 10 + 10);
        var pages = numbers.Select(static i => new Texture($"{i}", Side, Side, colours => colours.Fill(ColourOf(i)))).ToArray();
        var atlas = new SpriteAtlas(
            new("Many", [.. pages.Select(static page => new AtlasPage(page.Name, Side, Side))],
                [.. numbers.Select(static i => new AtlasPicture($"{i}", i, 0, 0, Side, Side, Side, Side, 0, 0, .5f, .5f, Scale: 1))]),
            pages);
        var sprites = numbers.Select(i => atlas.Get($"{i}")).ToArray();
        // Though every sprite has been asked for, only as many pages wait as fit into MostPixels
        // at 512 * 512 each.
        Assert.Equal(PagesInWaiting.MostPixels / (Side * Side), pages.Count(static page => page.IsWaiting));

        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        foreach (var i in numbers)
            Picture(canvas.transform, (i % 4 - 1.5f) * 100, (2.5f - i / 4) * 100, 80, 0xFFFFFF).Sprite = sprites[i];
        Play(2);
        var pixels = new uint[360 * 640];
        DrawRunner.Gpu!.Read(360, 640, pixels);
        // At two units to a pixel the spacing of 100 becomes 50, and page 0 stands at x 180 - 75 =
        // 105 and row 320 - 125 = 195.
        Assert.Equal(numbers.Select(ColourOf), numbers.Select(i => pixels[(195 + i / 4 * 50) * 360 + 105 + i % 4 * 50]));
        Assert.DoesNotContain(pages, static page => page.IsWaiting);
    }

    static Image Picture(Transform parent, float x, float y, float size, uint colour)
    {
        var made = GameObject.Rect("Picture", parent).Add<Image>();
        made.Rect.AnchoredPosition = new(x, y);
        made.Rect.SizeDelta = new(size);
        made.Color = Tint.Hex(colour);
        return made;
    }

    /// <summary>
    /// Both materials share one shader, so a _Lightness of -180 that stayed set after the first
    /// square would turn the second black as well. The second stands 2 units to the right, which is
    /// 64 pixels on.
    /// </summary>
    [Fact]
    public void What_a_material_leaves_out_is_not_taken_from_the_one_before()
    {
        for (var i = 0; i < 2; i++)
        {
            var square = new GameObject("Square").Add<SpriteView>();
            square.Sprite = Sprites.White;
            square.Color = Tint.Hex(0xFF0000);
            square.transform.LocalPosition = new(i * 2, 0, 0);
            square.Material = i == 0
                ? new Material("dark", Shader.Get("hue")).Set("_Lightness", -180)
                : new Material("plain", Shader.Get("hue"));
        }
        var pixels = Snapshot.TakePixels(360, 640)!;
        Assert.Equal((0xFF000000, 0xFF0000FF), (pixels[320 * 360 + 180], pixels[320 * 360 + 244]));
    }
}
