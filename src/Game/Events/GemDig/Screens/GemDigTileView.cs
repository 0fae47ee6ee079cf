/*
 * Shows one tile and reports taps on it by row and column, leaving to the popup whether a dig is
 * allowed. Build makes the template, and Initialize must give a tile its place and handler before
 * it can report anything. IsRevealed follows the animation, not the record.
 */
namespace Orbolo;

/// <summary>One tile of the board, with its ice.</summary>
public class GemDigTileView : Component
{
    /// <summary>
    /// Tiles are drawn 81 wide but stand 75 apart.
    /// </summary>
    public const float Size = 81, Overlap = 6, Pitch = Size - Overlap;

    [Bound] internal GameObject iceBlock = null!;
    [Bound] internal CustomButton btnTile = null!;

    int row, col;
    Action<int, int>? onTapped;

    public bool IsRevealed { get; private set; }

    public CustomButton GetButton() => btnTile;

    public void Initialize(int row, int col, bool revealed, Action<int, int> onTapped)
    {
        this.row = row;
        this.col = col;
        this.onTapped = onTapped;
        IsRevealed = revealed;
        iceBlock.SetActive(!revealed);
        btnTile.OnClick(OnClick);
    }

    public void SetRevealed()
    {
        IsRevealed = true;
        iceBlock.SetActive(false);
    }

    internal static GemDigTileView Build(Component parent)
    {
        var tile = parent.Rect("Tile", Size, Size).Off().Add<GemDigTileView>();
        // The touch area is one pitch wide, so those of neighbours meet without overlapping
        // although their pictures do.
        var area = tile.Rect("Touch", Pitch, Pitch).Add<Image>().Tinted(Tint.Clear);
        tile.btnTile = area.AsButton();
        tile.iceBlock = area.Picture("dig_ice").gameObject;
        return tile;
    }

    void OnClick()
    {
        // A tile without ice stays silent, so the popup isn't asked about it.
        if (!IsRevealed)
            onTapped?.Invoke(row, col);
    }
}
