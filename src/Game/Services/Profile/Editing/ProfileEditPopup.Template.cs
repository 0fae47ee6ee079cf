/*
 * Builds the editor's window in code: the preview strip, four tabs, four lists, the two save
 * buttons and the bubble. The parts are stored in the popup's bound fields, which its other
 * methods use once it opens. Cells for what everybody has are laid out here, while pooled avatars
 * and frames come from templates with the same cell builder. Emblem and name cells are built once
 * as hidden patterns for copying.
 */
namespace Orbolo;

/// <summary>
/// Ties the badge on the frame tab to the same path that OnClickFrameTab removes.
/// </summary>
public class FrameTabInitializer() : RedDotInitializer(ProfileManager.FrameTabBadgePath);

public partial class ProfileEditPopup
{
    const float Inner = 600, ListHeight = 540, ListY = -58, Cell = 132, NameCell = 276, NameCellHeight = 110;

    [Template(nameof(ProfileEditPopup))]
    static GameObject Build() => PopupFrame.Build<ProfileEditPopup>("Edit Profile", new(650, 1060), (popup, body) =>
    {
        popup.BuildPreview(body.Rect("Preview", Inner, 170).At(0, 378));
        (popup.avatarTab, popup.avatarTabText) = Tab(body, 0, "Avatar", popup.OnClickAvartarTab);
        (popup.frameTab, popup.frameTabText) = Tab(body, 1, "Frame", popup.OnClickFrameTab);
        (popup.nameTab, popup.nameTabText) = Tab(body, 2, "Name", popup.OnClickNameTab);
        (popup.emblemTab, popup.emblemTabText) = Tab(body, 3, "Emblem", popup.OnClickEmblemTab);
        popup.frameTab.Add<Badge>();
        popup.frameTab.Add<FrameTabInitializer>();
        popup.BuildLists(body.Well(Inner, ListHeight).At(0, ListY));

        popup.saveBtn = body.MainButton("Save").At(0, -420).OnClick(popup.OnClickSave);
        // Stands exactly where the real button does; SetSaveBtnInteractive shows one of the two at
        // a time.
        var grey = body.MainButton("Save").At(0, -420).Named("Nothing to save");
        grey.Interactable = false;
        popup.unsaveBtn = grey.gameObject;
        // The popup starts with nothing to save, so the grey button is the one visible at first.
        popup.saveBtn.gameObject.SetActive(false);
        popup.showBubble = body.HoverBubble(Inner, drop: 20);
        popup.showBubbleArrow = popup.showBubble.UpperTail().gameObject;
    }, Tone.Blue);

    void BuildPreview(RectTransform strip)
    {
        strip.Picture("profile_strip");
        previewProfile = strip.PlayerPicture(128).At(-196, 0);
        var plate = strip.Box("pill_ink", 370, 68).At(88, 0).Named("Change name");
        plate.AsButton().OnClick(OnClickEditName);
        userName = plate.PlayerName(new(36, Pal.White), 276).At(-30, 0).nameText;
        plate.Icon("round_leaf", 58).At(-34, 0, ChildAlign.MiddleRight).Mark("edit", Tone.Green, 44).At(0, 2);
    }

    void BuildLists(Image well)
    {
        avatarScrollView = Cells(well, 4, Cell, Cell);
        // The order of the enum matters: Fill pairs the first cell with type 1, the second with
        // type 2 and so on. A free type added out of this range would need its own state from
        // GetState.
        for (var type = ProfileManager.AvatarType.DEFAULT; type <= ProfileManager.AvatarType.TWINS; type++)
            profileEditAvatars.Add(PictureCell<ProfileEditAvatar>(avatarScrollView.Content!.Rect($"Avatar {type}")));
        frameScrollView = Cells(well, 4, Cell, Cell);
        for (var type = ProfileManager.FrameType.DEFAULT; type <= ProfileManager.FrameType.MINT; type++)
            profileEditFrames.Add(PictureCell<ProfileEditFrame>(frameScrollView.Content!.Rect($"Frame {type}")));

        emblemScrollView = Cells(well, 4, Cell, Cell);
        emblemContent = emblemScrollView.Content!;
        // Hangs on the well and not on the list's content, so the switched-off pattern takes no
        // place in the grid. AddEmblem switches each copy on.
        emblemItemTemplate = EmblemCell(well.Rect("Emblem cell", Cell, Cell)).Off();
        emblemNoticeText = well.Label("", TextLook.Body with { Size = 30, Colour = Pal.InkSoft }, lines: 3).At(0, -90).Off();
        emblemNoticeText.Picture("profile_emblem_empty").At(0, 170);

        nameScrollView = Cells(well, 2, NameCell, NameCellHeight);
        nameContent = nameScrollView.Content!;
        // Kept outside the grid like the emblem pattern; AddNameDeco copies it into nameContent.
        nameDecoItemTemplate = NameDecoCell(well.Rect("Name cell", NameCell, NameCellHeight)).Off();
    }

    static (Image, Label) Tab(RectTransform body, int place, string name, Action choose)
    {
        // 600 / 4 gives 150 for each place. Places 0 to 3 then stand at x = -225, -75, 75 and 225,
        // and a box 146 wide leaves a gap of 4 between neighbours.
        const float width = Inner / 4;
        var tab = body.Box("btn_tab_center_dim", width - 4, 62).At((place - 1.5f) * width, 252).Named(name);
        var label = tab.Label(name, new(26, Pal.White), width - 24).At(0, 2);
        tab.Add<Button>().OnClick(choose).Look = ControlLook.None;
        // Only the label shrinks under the finger; the tab's box keeps its size.
        tab.Add<ProfileTabPressScale>().label = label.transform;
        return (tab, label);
    }

    /// <summary>
    /// Makes a clipped window with a grid inside that scrolls up and down. The window is 532 high,
    /// 8 less than the well, and the grid hangs from its upper edge.
    /// </summary>
    static ScrollView Cells(Image well, int columns, float cellWidth, float cellHeight)
    {
        var window = well.Rect("List", Inner, ListHeight - 8);
        window.Add<Image>().Color = Tint.Clear;
        window.Add<ClipBox>();
        var grid = window.Grid(columns, cellWidth, cellHeight, 12, Inner, ListHeight).Pivot(.5f, 1).At(0, 0, ChildAlign.UpperCentre);
        grid.Align = ChildAlign.UpperLeft;
        // With these margins the columns fill Inner exactly: 4 × 132 + 3 × 12 + 2 × 18 = 600, and
        // for names 2 × 276 + 12 + 2 × 18 = 600. Changing a cell's width or the column count
        // upsets this sum.
        grid.Padding = new(18, 18, 14, 18);
        // The grid grows with its rows, which gives the list something to scroll when they exceed
        // the window.
        grid.Add<SizeFitter>().Height = Fit.Preferred;
        var list = window.Add<ScrollView>();
        list.Content = grid.gameObject.rect;
        list.Horizontal = false;
        return list;
    }

    /// <summary>The card that every cell stands on, and the border of the chosen one.</summary>
    static (Button, GameObject) Ground(RectTransform cell, string picture = "card")
    {
        cell.Box(picture, 0, 0).Fill();
        // Reaches 3 beyond the card on each side, so that it shows as a rim. It starts switched
        // off, as do the seals and marks below, and the cell's data decides which appear.
        var border = cell.Box("profile_cell_chosen", 0, 0).Fill(-3, -3, -3, -3).Off();
        return (cell.Add<CustomButtonNoTransition>(), border.gameObject);
    }

    static GameObject Seal(RectTransform cell, string picture) =>
        cell.Icon(picture, 42).At(-16, 18, ChildAlign.LowerRight).Off().gameObject;

    static GameObject NewMark(RectTransform cell) =>
        cell.Pill("New", Tone.Red).transform.Parent!.Scaled(.8f).At(32, -14, ChildAlign.UpperLeft).Off().gameObject;

    static Button LimitMark(RectTransform cell)
    {
        var mark = cell.Icon("round_honey", 40).At(-16, -16, ChildAlign.UpperRight).Named("Limited").Off();
        mark.Mark("clock", Tone.Yellow, 30).At(0, 1);
        return mark.AsButton();
    }

    /// <summary>
    /// Serves both the laid-out cells and the pooled ones, so a change here reaches both. The
    /// picture is 126 wide for avatars and 94 for frames.
    /// </summary>
    static T PictureCell<T>(RectTransform cell) where T : ProfileEditBase, new()
    {
        var item = cell.Add<T>();
        (item.btn, item.checkBorder) = Ground(cell);
        item.profileCard = cell.PlayerPicture(typeof(T) == typeof(ProfileEditAvatar) ? 126 : 94).At(0, 2);
        item.checkIcon = Seal(cell, "seal_chosen");
        item.newBadge = NewMark(cell);
        item.limitBadgeBtn = LimitMark(cell);

        // The whole cell tells how it is won, not only its padlock.
        var veil = cell.Box("card", 0, 0).Fill().Tinted(Pal.Sand with { A = .4f }).Named("Locked").Off();
        // Seal returns its picture switched off. This one is switched on at once, because it sits
        // inside the veil and appears or vanishes with it.
        Seal(veil.Rect, "seal_locked").SetActive(true);
        item.lockIconBtn = veil.AsButton();
        return item;
    }

    static ProfileEditEmblem EmblemCell(RectTransform cell)
    {
        var item = cell.Add<ProfileEditEmblem>();
        (item.button, item.checkBorder) = Ground(cell);
        item.icon = cell.Icon("icon_shield", 108).At(0, 2);
        item.lockIcon = Seal(cell, "seal_locked");
        return item;
    }

    static ProfileEditNameDeco NameDecoCell(RectTransform cell)
    {
        var item = cell.Add<ProfileEditNameDeco>();
        (item.button, item.checkBorder) = Ground(cell, "card_lagoon");
        // 276 - 32 leaves 244 for the name.
        item.view = cell.PlayerName(new(38, Pal.White), NameCell - 32).At(0, 3);
        item.checkIcon = Seal(cell, "seal_chosen");
        item.lockIcon = Seal(cell, "seal_locked");
        item.newBadge = NewMark(cell);
        item.limitBadgeBtn = LimitMark(cell);
        return item;
    }

    /// <summary>
    /// The template's name must match the pool name that FillAvatars passes to Fill. The size is
    /// set here because no list has placed the cell yet.
    /// </summary>
    [Template("EditAvatar")]
    static GameObject AvatarCell() => PictureCell<ProfileEditAvatar>(GameObject.Rect("EditAvatar").rect.Sized(Cell, Cell)).gameObject;

    [Template("EditFrame")]
    static GameObject FrameCell() => PictureCell<ProfileEditFrame>(GameObject.Rect("EditFrame").rect.Sized(Cell, Cell)).gameObject;
}
