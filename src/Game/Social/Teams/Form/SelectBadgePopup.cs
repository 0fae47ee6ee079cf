/*
 * Shows a table of badge buttons, numbered from 0 to 93, and closes with the number of the clicked
 * one. Enabling the popup attaches the callbacks and fills the table; TakeButton then gets a
 * pooled button for each cell and ties it to its index. The opener, such as TeamEditHolder,
 * receives that index in its popup callback.
 */
namespace Orbolo;

/// <summary>All badges that a team can wear. It closes with the number of the chosen one.</summary>
public class SelectBadgePopup : BasePopupHandler
{
    public const int TotalBadgeCount = 94;

    const string ButtonPool = "band_BadgeSelectButton";
    const float CellSize = 97.3f;

    [Bound] internal TableView tableView = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        tableView.Attach(CountBadges, SizeOfCell, TakeButton, ReleaseButton);
        tableView.RefreshAll();
    }

    protected override void OnDisable()
    {
        tableView.Detach();
        tableView.ClearAllCells();
        base.OnDisable();
    }

    public void OnClickBadge(int idx) => Scene.CloseByNamePopup(nameof(SelectBadgePopup), idx);

    static int CountBadges() => TotalBadgeCount;

    static Vector2 SizeOfCell(int index) => new(CellSize);

    GameObject? TakeButton(int index)
    {
        var taken = PoolWrapper.GetItem<Button>(ButtonPool, tableView.Content);
        if (taken.HasError())
            return null;
        var button = taken.Data.Scaled(1).OnClick(() => OnClickBadge(index));
        button.GetInChildren<Image>(includeInactive: true)!.ShowBadge(index);
        return button.gameObject;
    }

    static void ReleaseButton(GameObject cell)
    {
        // A pooled button keeps its handlers. Uncleared, a reused one would also report the number
        // of the badge it showed before.
        cell.Get<Button>()!.Clicked.Clear();
        PoolWrapper.Abandon(cell);
    }

    [Template(nameof(SelectBadgePopup))]
    static GameObject Build() => PopupFrame.Build<SelectBadgePopup>("Team Badge", new(640, 900), (popup, body) =>
    {
        popup.tableView = body.Well(572, 776).At(0, -20).Table(540, 764, spacing: 12);
        // Five cells and four gaps take 5 * 97.3 + 4 * 12 = 534.5 of the table's 540, so five fit
        // side by side; six would need 643.8.
        popup.tableView.spacing = new(12, 12);
    }, Tone.Blue);

    [Template(ButtonPool)]
    static GameObject BuildButton()
    {
        var cell = GameObject.Rect("Badge").rect.Sized(CellSize, CellSize);
        var button = cell.Add<CustomButtonNoTransition>();
        var badge = cell.Icon("img_teamBadge_01", CellSize);
        // The badge has to take the pointer, as the cell gets no other picture that could catch a
        // click for the button.
        badge.IsRaycastTarget = true;
        button.tweenRoot = badge.transform;
        return cell.gameObject;
    }
}
