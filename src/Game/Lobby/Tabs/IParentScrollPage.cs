namespace Orbolo;

/// <summary>What a list inside a page of the lobby asks about a drag that both have heard of.</summary>
public interface IParentScrollPage
{
    /// <summary>The drag turns the pages.</summary>
    bool Dragging { get; }
}
