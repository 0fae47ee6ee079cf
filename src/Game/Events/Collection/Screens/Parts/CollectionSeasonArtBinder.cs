namespace Orbolo;

/// <summary>Puts one picture of the season into its image, and follows the seasons unless it is pinned to one.</summary>
public class CollectionSeasonArtBinder : Component
{
    internal CollectionSeasonArtKind kind;
    [Bound(Optional = true)] internal Image? image;

    CollectionSeasonDefinition? pinned;

    public CollectionSeasonArtKind Kind => kind;

    protected override void OnEnable()
    {
        CollectionSeasonContext.Ensure();
        Bind();
        CollectionSeasonContext.Changed += Bind;
    }

    protected override void OnDisable() => CollectionSeasonContext.Changed -= Bind;

    public void Bind()
    {
        if ((image.Live() ?? Get<Image>()).Live() is not { } target)
            return;
        var definition = pinned ?? CollectionSeasonContext.Current;
        target.Sprite = definition?.SpriteOf(kind);
        target.Enabled = target.Sprite is not null;
        if (definition is not null && target.Sprite is null)
            DebugWrapper.LogError($"CollectionSeasonArtBinder::season {definition.SeasonId} has no picture {kind} for {gameObject.Name}");
    }

    /// <param name="definition">Null follows the seasons again.</param>
    public void Pin(CollectionSeasonDefinition? definition)
    {
        pinned = definition;
        Bind();
    }
}
