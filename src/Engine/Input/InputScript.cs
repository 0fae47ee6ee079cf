/*
 * Turns a text file into timed calls on InputQueue. Load parses each line through Add, which
 * stores closures in steps through Then, and finally sorts them by time. InputRunner calls Step
 * once a frame, before it empties the queue, so what a step enqueues can reach the game in that
 * same frame. The fields next and offset hold the place in the script and the time added by
 * finished rounds; Step relies on steps being sorted.
 */
using System.Globalization;

namespace Orbolo.Engine;

/// <summary>
/// Input from a file, to play the game without hands. Each line has a time in seconds since the start, a verb and its
/// arguments; "#" begins a remark. Positions are layout units, 720 x 1280, from the lower left corner.
/// <code>
/// 1.5  click 360 240
/// 2    drag 360 300 200 700 0.5
/// 4    key Escape
/// 5    text Ada
/// 5.5  tap Play, Next, Close
/// 6    repeat 2
/// </code>
/// "tap" clicks the first of the named controls that nothing covers, if there is one. The last line plays everything from second 2 on
/// again, endlessly.
/// </summary>
public static class InputScript
{
    static readonly List<(double At, Action Play)> steps = [];
    /// <summary>
    /// All three are in seconds. A step is due at its At plus offset; restartAt and endsAt stay 0
    /// without a "repeat" line.
    /// </summary>
    static double offset, restartAt, endsAt;
    /// <summary>
    /// Index in steps of the first one not yet played in this round.
    /// </summary>
    static int next;

    /// <summary>Reads a script. A line that makes no sense is an error that names the line.</summary>
    public static void Load(string path)
    {
        Reset();
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            // A remark may follow input on the same line. Blank lines and pure remarks give no
            // words, but still count in the line number.
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0)
                continue;
            try
            {
                // A line with just a time fails at words[1], before the slice is taken, and so is
                // reported as "Something is missing."
                Add(Number(words[0]), words[1], words[2..]);
            }
            catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                var fault = exception is IndexOutOfRangeException ? "Something is missing." : exception.Message;
                throw new InvalidDataException($"{path}, line {number}: \"{line.Trim()}\" is no input. {fault}");
            }
        }
        // OrderBy is stable, so steps with equal times keep the order of the file. A drag of 0
        // seconds needs this to press before it releases.
        var sorted = steps.OrderBy(step => step.At).ToList();
        steps.Clear();
        steps.AddRange(sorted);
    }

    /// <summary>
    /// Arguments are parsed here, so that most mistakes surface while loading. ToPixels runs inside
    /// the closures instead, so that it uses the window's size at the moment of playing.
    /// </summary>
    static void Add(double at, string verb, string[] words)
    {
        switch (verb)
        {
            case "move":
                {
                    var to = Point(words, 0);
                    Then(at, () => InputQueue.Move(ToPixels(to)));
                    break;
                }
            case "down":
                {
                    var to = Point(words, 0);
                    Then(at, () => InputQueue.Press(ToPixels(to)));
                    break;
                }
            case "up":
                {
                    var to = Point(words, 0);
                    Then(at, () => InputQueue.Release(ToPixels(to)));
                    break;
                }
            case "click":
                {
                    var to = Point(words, 0);
                    Then(at, () => InputQueue.Click(ToPixels(to)));
                    break;
                }
            case "drag":
                Drag(at, Point(words, 0), Point(words, 2), Number(words[4]));
                break;
            case "key":
                var key = Enum.Parse<KeyCode>(words[0], ignoreCase: true);
                // Both go into the queue together, but Keyboard.Take holds the release back until
                // the frame after the press.
                Then(at, () =>
                {
                    InputQueue.KeyDown(key);
                    InputQueue.KeyUp(key);
                });
                break;
            case "text":
                {
                    // Runs of spaces shrink to one, because the line was split at them. Keyboard
                    // drops the text unless it is taking text at that moment.
                    var text = string.Join(' ', words);
                    Then(at, () => InputQueue.Type(text));
                    break;
                }
            case "tap":
                Then(at, () => Tap(string.Join(' ', words).Split(',', StringSplitOptions.TrimEntries)));
                break;
            case "repeat":
                // Adds no step, but sets the bounds of the loop; a later "repeat" line replaces an
                // earlier one.
                endsAt = at;
                restartAt = Number(words[0]);
                break;
            default:
                throw new FormatException($"The verb \"{verb}\" is unknown.");
        }
    }

    static void Drag(double at, Vector2 from, Vector2 to, double seconds)
    {
        Then(at, () => InputQueue.Press(ToPixels(from)));
        // Sixty moves a second, at least one: 0.5 seconds give 30 moves, and 0 seconds give a
        // single move straight to the end.
        var count = Math.Max(1, (int)(seconds * 60));
        for (var i = 1; i <= count; i++)
        {
            var on = Vector2.Lerp(from, to, i / (float)count);
            Then(at + seconds * i / count, () => InputQueue.Move(ToPixels(on)));
        }
        Then(at + seconds, () => InputQueue.Release(ToPixels(to)));
    }

    /// <summary>
    /// Looks for controls when the step plays, name by name in the order given. If none can be
    /// clicked, the step passes without effect.
    /// </summary>
    static void Tap(string[] names)
    {
        var hits = new List<CanvasGraphic>();
        foreach (var control in names.SelectMany(name => Selectable.All.Where(control => control.gameObject.Name == name)))
        {
            if (control.transform is not RectTransform rect || !control.IsInteractable)
                continue;
            var place = CanvasPoint.ToScreen(rect, rect.Rect.Centre);
            hits.Clear();
            EventSystem.FindHits(place, hits);
            // The first hit may be a part of the control, such as its label, so the object that
            // would handle the click is compared, not the hit itself.
            if (hits.Count == 0 || Events.HandlerAt<IPointerClick>(hits[0].gameObject) != control.gameObject)
                continue;
            InputQueue.Click(place);
            return;
        }
    }

    static void Then(double at, Action play) => steps.Add((at, play));

    /// <summary>
    /// The invariant culture makes "0.5" read the same whatever the system's language.
    /// </summary>
    static double Number(string word) => double.Parse(word, CultureInfo.InvariantCulture);

    static Vector2 Point(string[] words, int at) => new((float)Number(words[at]), (float)Number(words[at + 1]));

    /// <summary>The layout fills the window's height and stands in its middle.</summary>
    static Vector2 ToPixels(Vector2 point)
    {
        // In a window of 1920 x 1080 with a layout of 720 x 1280 the scale is 0.84375, so the
        // point 0, 240 becomes 656.25, 202.5.
        var scale = Screen.Height / (float)Screen.LayoutHeight;
        return new((point.X - Screen.LayoutWidth / 2f) * scale + Screen.Width / 2f, point.Y * scale);
    }

    internal static void Step()
    {
        if (steps.Count == 0)
            return;
        // Plays everything that is due, so a long frame delays steps but skips none here.
        while (next < steps.Count && steps[next].At + offset <= Time.Unscaled)
            steps[next++].Play();
        // The first test covers scripts without "repeat" and loops that would have no length.
        if (endsAt <= restartAt || Time.Unscaled < endsAt + offset)
            return;
        // With "6 repeat 2" offset grows by 4 at second 6, so the step of second 2 is due again at
        // once and the next round ends at second 10.
        offset += endsAt - restartAt;
        next = steps.FindIndex(step => step.At >= restartAt);
        // No step lies at or after restartAt: next goes past the end, as -1 would be an invalid
        // index above.
        if (next < 0)
            next = steps.Count;
    }

    /// <summary>
    /// Also forgets the loaded script, so a script has to be loaded after InputRunner.Reset, not
    /// before it.
    /// </summary>
    internal static void Reset()
    {
        steps.Clear();
        next = 0;
        offset = restartAt = endsAt = 0;
    }
}
