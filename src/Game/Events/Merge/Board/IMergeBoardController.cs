namespace Orbolo.Merge;

/// <summary>Hears what the player does with the objects of a board. Points are pixels of the screen.</summary>
public interface IMergeBoardController
{
    /// <summary>Holds a dragged object, above all others.</summary>
    RectTransform DragLayer { get; }

    bool CanPick(MergePos pos);

    void OnPickStart(MergePos pos);

    void OnDragStart(MergePos pos);

    void OnDragMove(Vector2 screenPos);

    /// <summary>After a release, and after a drag that was cancelled.</summary>
    void OnDragEnd();

    void HandleTap(MergeObjectView view);

    void HandleDrop(MergeObjectView view, Vector2 screenPos);
}
