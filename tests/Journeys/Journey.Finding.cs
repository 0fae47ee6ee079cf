namespace Orbolo.Journeys;

// What is on the screen, and whether a finger would reach it.
partial class Journey
{
    /// <summary>Whether a visible text holds these words, be it under a popup.</summary>
    protected static bool Sees(string words)
    {
        var translated = Translated(words);
        return Active<Label>().Exists(label => IsVisible(label) && (label.Text.Contains(words) || label.Text.Contains(translated)));
    }

    /// <summary>Waits for a visible text that holds these words.</summary>
    protected void See(string words) => WaitUntil(() => Sees(words), $"\"{words}\" isn't shown", seconds: 15);

    /// <summary>Waits for an active component of this class.</summary>
    protected T Find<T>() where T : Component
    {
        WaitUntil(static () => Active<T>().Count > 0, $"there is no {typeof(T).Name}", seconds: 15);
        return Active<T>()[0];
    }

    /// <summary>All of a class that are switched on, in all scenes.</summary>
    protected static List<T> Active<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in SceneTree.AllRoots().Where(static root => root.ActiveInHierarchy))
            root.AllInChildren(found);
        return found;
    }

    protected static bool IsVisible(Label label) => label.Enabled && label.Text.Length > 0 && label.Alpha > 0 && !IsFaded(label.transform);

    static bool IsFaded(Transform part) => CanvasGroup.Of(part).Live() is { TotalAlpha: < 0.05f } || part.World.IsFlat;

    /// <summary>What shows this text, and what has this name.</summary>
    static IEnumerable<Transform> Called(string textOrName) =>
        Active<Label>().Where(label => IsVisible(label) && label.Text == Translated(textOrName)).Select(static label => label.transform)
            .Concat(Active<Transform>().Where(part => part.gameObject.Name == textOrName).Select(ControlOf));

    /// <summary>The first control on an object or below it; the object itself when there is none.</summary>
    static Transform ControlOf(Component part) => part.GetInChildren<Selectable>().Live()?.transform ?? part.transform;

    protected static Vector2 PlaceOf(Transform part) => part is RectTransform rect && Canvas.Of(rect) != null
        ? CanvasPoint.ToScreen(rect, rect.Rect.Centre)
        : Camera.Main!.WorldToScreen(new Vector2(part.Position.X, part.Position.Y));

    /// <summary>Why a tap wouldn't do what it should; null when it would.</summary>
    protected static string? Hindrance(Transform part, bool mayBeOff = false)
    {
        var place = PlaceOf(part);
        if (IsFaded(part) || !new Box(Vector2.Zero, Screen.Size).Contains(place))
            return "is out of sight";
        var hits = new List<CanvasGraphic>();
        EventSystem.FindHits(place, hits);
        var over = hits.Count > 0 ? hits[0].gameObject : HitBox.At(Camera.Main!.ScreenToWorld(place)).Live()?.gameObject;
        if (over == null)
            return "takes no touches";
        var taker = Events.HandlerAt<IPointerClick>(over).Live() ?? Events.HandlerAt<IPointerDown>(over).Live() ?? over;
        if (taker.transform != part && !part.IsInside(taker.transform) && !taker.transform.IsInside(part))
            return IsLocked ? "is locked" : $"is covered by {over.transform.GetFullPath()}";
        if (!EventSystem.IsEnabled)
            return "is locked";
        return !mayBeOff && taker.Get<Selectable>().Live() is { IsInteractable: false } ? "is switched off" : null;
    }

    /// <summary>Waits until one of them can be reached and has nearly stopped moving. Lists are scrolled to it.</summary>
    Vector2 Reach(Func<IEnumerable<Transform>> find, string what, bool mayBeOff = false)
    {
        const float Still = 1.5f;
        Vector2? before = null;
        var reason = "";
        var isReached = Comes(() =>
        {
            var found = find().ToList();
            if (found.Find(part => Hindrance(part, mayBeOff) is null).Live() is not { } free)
            {
                reason = found.Count == 0 ? "isn't there" : Hindrance(found[^1], mayBeOff)!;
                before = null;
                found.ForEach(ScrollTowards);
                return false;
            }
            reason = "doesn't stand still";
            var last = before;
            before = PlaceOf(free);
            return last is { } place && Vector2.Distance(place, before.Value) < Still && !Scene.IsChanging;
        }, seconds: 15);
        return isReached ? before!.Value : throw GiveUp($"{what} {reason}");
    }

    static void ScrollTowards(Transform part)
    {
        if (part.GetInParents<ScrollView>().Live() is not { Vertical: true } list || CanvasPoint.Contains(list.Window, PlaceOf(part)))
            return;
        var middle = PlaceOf(list.Window);
        InputQueue.Move(middle);
        InputQueue.Wheel(new(0, MathF.Sign(PlaceOf(part).Y - middle.Y)));
    }
}
