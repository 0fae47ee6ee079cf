/*
 * Builds a playable board for tests as plain objects instead of loading the page's template.
 * Create prepares the global state and hands Build to a Template; Build places the parts whose
 * position or kind matters, then SetMissingParts fills each required field that is still empty.
 * The order matters: whatever is assigned before that last step is kept, whatever is not becomes a
 * blank part.
 */
using System.Reflection;
using ZelqModule.QNSound;

namespace Orbolo.Tests;

/// <summary>
/// The controller with its board and launcher, without looks. Every part that the page's template would set is there, and
/// is an empty object of its kind unless it is placed here.
/// </summary>
static class TestBoard
{
    /// <summary>The middle of the top line, in the world.</summary>
    static readonly Vector3 top = new(0, 7.03f, 0);

    /// <summary>Lines from there down to the launcher.</summary>
    const float LauncherLines = 14.1f;
    /// <summary>
    /// One SpriteView is made for each of these in Build, so this is the length of the directions
    /// array.
    /// </summary>
    const int GuideDots = 60;

    public static PuzzleCtrl Create()
    {
        TestPictures.Add();
        QNSoundHelper.EnableSFX = false; // the sources of the content hold no sounds
        return new Template("TestBoard", Build).Create<PuzzleCtrl>();
    }

    static GameObject Build()
    {
        var root = new GameObject("TestBoard");
        var puzzle = root.Add<PuzzleCtrl>();
        puzzle.boardPivot = Child(root.transform, top);
        puzzle.grid = Child(puzzle.boardPivot).Add<BubbleGrid>();
        puzzle.grid.Add<BoardShaker>();
        puzzle.dropPosition = Child(root.transform, new(0, -10, 0));
        puzzle.colorPriorityCalculator = root.Add<ColorGroupPriorityCalculator>();

        // The offset is negative because y grows upward: the launcher hangs 14.1 line heights
        // below the pivot, which itself stands at the top line.
        puzzle.shooterBoard = Child(puzzle.boardPivot, new(0, -LauncherLines * Coordinate.sizeY, 0)).gameObject;
        puzzle.shooterBoard.Add<HitBox>().Size = new(11, 16);
        puzzle.shooterContainer = Child(puzzle.shooterBoard.transform);
        puzzle.currentPosition = Child(puzzle.shooterContainer);
        puzzle.nextPosition = Child(puzzle.shooterContainer, new(0, -1.45f, 0));
        puzzle.thirdPosition = Child(puzzle.shooterContainer, new(-1.1f, -1.45f, 0));
        puzzle.directions = [.. Enumerable.Range(0, GuideDots).Select(_ => Child(puzzle.boardPivot).Add<SpriteView>())];
        puzzle.fireComboProgress = Gauge(root.transform);
        puzzle.beamComboProgress = Gauge(root.transform);
        // Has to come last, since it skips fields that hold a value. Run earlier, it would put
        // blank parts where the grid and the launcher belong.
        SetMissingParts(root);
        return root;
    }

    static ComboProgress Gauge(Transform parent)
    {
        var gauge = Child(parent).gameObject;
        gauge.Add<Animator>();
        gauge.Add<PlayBoosterAnimation>();
        return gauge.Add<ComboProgress>();
    }

    static Transform Child(Transform parent, Vector3 position = default)
    {
        var child = GameObject.Rect("part", parent).transform;
        child.LocalPosition = position;
        return child;
    }

    /// <summary>Also those of the parts that it makes.</summary>
    public static void SetMissingParts(GameObject root)
    {
        // A queue, because a component added below can have required fields of its own; it is
        // enqueued in turn until nothing is left open.
        var open = new Queue<Component>(root.AllInChildren<Component>(includeInactive: true));
        while (open.TryDequeue(out var component))
        {
            foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public))
            {
                // Passes over fields without the attribute, those marked optional, and those
                // already set.
                if (field.GetCustomAttribute<BoundAttribute>() is not { Optional: false } || field.GetValue(component) is not null)
                    continue;
                // Transforms are handled before other components, because an object already has
                // its transform: the child's own is used and none is added. Abstract component
                // types can't be made and stay null.
                if (field.FieldType == typeof(GameObject))
                    field.SetValue(component, Child(component.transform).gameObject);
                else if (field.FieldType.IsAssignableFrom(typeof(RectTransform)))
                    field.SetValue(component, Child(component.transform));
                else if (field.FieldType.IsSubclassOf(typeof(Component)) && !field.FieldType.IsAbstract)
                {
                    var part = Child(component.transform).gameObject.Add(field.FieldType);
                    field.SetValue(component, part);
                    open.Enqueue(part);
                }
            }
        }
    }
}
