/*
 * Keeps the designer's quick slots and stores them as JSON. CheckQuickSlotAction turns a digit key
 * into one of three actions: turn the page, store the brush or recall a slot. Storing writes to
 * the slots in memory first, then to the file, then to the views; recalling fills the view of the
 * piece and hands what the views show to the brushes of EditCtrl. Init must run before the slots
 * are of use, and it also runs on each refresh of the editor page. A damaged file blocks saving
 * until it reads well or is gone.
 */
using LevelEditor;
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>Four pages of four brushes. A digit recalls one, with Control it stores one, with Shift it turns the page.</summary>
public class EditQuickSlotPage : Component
{
    public sealed class QuickSlot
    {
        /// <summary>
        /// Only the type and the colour of these records are used; their place on the board plays
        /// no part.
        /// </summary>
        public Orbolo.Data.Rizuzi Piece = new(), Cover = new();
    }

    public sealed class Page
    {
        public const int COUNT = 4;

        /// <summary>
        /// Empty until CreateDefault or the JSON reader fills it.
        /// </summary>
        public QuickSlot[] QuickSlots = [];

        /// <summary>The first four colours.</summary>
        public void CreateDefault() =>
            QuickSlots = [.. Enumerable.Range(0, COUNT).Select(static color => new QuickSlot { Piece = new() { c = color } })];

        /// <summary>
        /// Marks both numbers, as IsEmptySlot and CopyTo test the type while the slot's view tests
        /// both.
        /// </summary>
        public static void SetEmpty(Orbolo.Data.Rizuzi target) => target.c = target.t = EditCtrl.None;
    }

    public sealed class Container
    {
        public const int COUNT = 4;

        public Page[] Pages = [];

        public void CreateDefault()
        {
            // The lambda makes a separate page each time, so that storing on one leaves the others
            // alone.
            Pages = [.. Enumerable.Range(0, COUNT).Select(static _ => new Page())];
            Array.ForEach(Pages, static page => page.CreateDefault());
        }
    }

    [Bound] internal EditQuickSlotUI[] slots = null!;
    [Bound] internal EditPalette palette = null!;
    [Bound] internal Label pageNumber = null!;

    IInputProvider inputProvider = new DefaultInputProvider();

    /// <summary>It is left as it is, for its owner to mend; the slots then last only as long as the page.</summary>
    bool isFileDamaged;

    /// <summary>
    /// Counts from 0 and is not stored in the file; Init leaves it as it is.
    /// </summary>
    public int CurrentPageIndex { get; private set; }
    /// <summary>
    /// Null until the first Init.
    /// </summary>
    public Container? Data { get; private set; }

    static string FilePath => Storage.PathOf("edit_quickslotpage.json");

    public ZelqResult SetInputProvider(IInputProvider inputProvider)
    {
        this.inputProvider = inputProvider;
        return ZelqResult.Success;
    }

    public ZelqResult Init()
    {
        var exists = File.Exists(FilePath);
        // A good file replaces the slots. A damaged one leaves those in memory, and a missing one
        // drops them, so the defaults follow.
        Data = exists ? Load() ?? Data : null;
        // Once the file is gone there is nothing left to protect, and saving works again.
        isFileDamaged &= exists;
        if (Data is null)
        {
            Data = new();
            Data.CreateDefault();
        }
        return Refresh();
    }

    /// <summary>
    /// Returns null only for bad JSON or bad contents. Errors in reading the file itself are not
    /// caught here.
    /// </summary>
    Container? Load()
    {
        try
        {
            var pages = Json.Default.Read<Container>(File.ReadAllText(FilePath));
            // The reader can leave nulls at any depth. Each missing part makes the test fail here,
            // so later code may use pages and slots unchecked.
            if (pages?.Pages?.All(static page =>
                page?.QuickSlots?.All(static slot => slot is { Piece: not null, Cover: not null }) == true) != true)
                throw new JsonSerializationException("These are no pages of slots.");
            isFileDamaged = false;
            return pages;
        }
        catch (JsonException exception)
        {
            // Init runs often, so the damage is logged only when it is first found.
            if (!isFileDamaged)
                DebugWrapper.LogError($"{FilePath} is damaged: {exception.Message}");
            isFileDamaged = true;
            return null;
        }
    }

    /// <summary>
    /// Refuses while the file is damaged, since writing would destroy what its owner could still
    /// mend.
    /// </summary>
    public ZelqResult SavePreset()
    {
        if (isFileDamaged)
            return ZelqResult.Failure;
        ToolFiles.Write(FilePath, Json.Default.Write(Data));
        return ZelqResult.Success;
    }

    public ZelqResult Refresh()
    {
        pageNumber.Text = $"{CurrentPageIndex + 1} / {Container.COUNT}";
        // The slots are paired by position, so a page with another number of slots than there are
        // views is not drawn.
        if (Data?.Pages.ElementAtOrDefault(CurrentPageIndex) is not { } page || page.QuickSlots.Length != slots.Length)
            return ZelqResult.Success;
        foreach (var (view, slot) in slots.Zip(page.QuickSlots))
            view.SetPiece(slot.Piece.t, slot.Piece.c);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Null before Init and for an index outside the page.
    /// </summary>
    public QuickSlot? GetSlot(int index) => Data?.Pages.ElementAtOrDefault(CurrentPageIndex)?.QuickSlots.ElementAtOrDefault(index);

    /// <summary>
    /// Both the piece and the cover must be empty. An index without a slot gives false, which is
    /// why SetSlot tests for null as well.
    /// </summary>
    public bool IsEmptySlot(int index) => GetSlot(index) is { Piece.t: < 0, Cover.t: < 0 };

    public ZelqResult CheckQuickSlotAction(EditCtrl editCtrl, BubbleHandler currentBubble, BubbleHandler? currentBubbleCover = null)
    {
        // The lowest digit pressed in this frame wins. Index 0 is key 1, index 3 is key 4.
        for (var index = 0; index < Page.COUNT; index++)
        {
            if (!inputProvider.GetKeyDown(KeyCode.D1 + index))
                continue;
            // Tested before Control, so with both held the page turns and nothing is stored.
            if (inputProvider.GetKey(KeyCode.Shift))
                return SetSlotPageIndex(index);
            return inputProvider.GetKey(KeyCode.Control)
                ? SaveSlot(index, currentBubble, currentBubbleCover)
                : SetSlot(index, currentBubble, currentBubbleCover, editCtrl);
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// Saves before Init, because Init reads the file again and would otherwise lose slots not yet
    /// written.
    /// </summary>
    public ZelqResult SetSlotPageIndex(int index)
    {
        CurrentPageIndex = index;
        SavePreset();
        return Init();
    }

    public ZelqResult SaveSlot(int index, BubbleHandler currentBubble, BubbleHandler? currentBubbleCover)
    {
        SetFrom(index, currentBubble, currentBubbleCover);
        SavePreset();
        return Refresh();
    }

    /// <summary>
    /// Copies the numbers into the slot's own records, so later changes to the brush do not reach
    /// the slot. A hidden or missing view empties its half.
    /// </summary>
    public ZelqResult SetFrom(int index, BubbleHandler piece, BubbleHandler? cover)
    {
        if (GetSlot(index) is not { } slot)
            return ZelqResult.Success;
        Store(piece, slot.Piece);
        Store(cover, slot.Cover);
        return ZelqResult.Success;

        static void Store(BubbleHandler? view, Orbolo.Data.Rizuzi target)
        {
            if (view.ShownRecord() is { } shown)
            {
                target.t = shown.t;
                target.c = shown.c;
            }
            else
                Page.SetEmpty(target);
        }
    }

    /// <summary>Recalls the slot's piece; the cover stays what it is.</summary>
    public ZelqResult SetSlot(int index, BubbleHandler currentBubble, BubbleHandler? currentBubbleCover, EditCtrl editCtrl)
    {
        // Both erasers go off first, and Hand turns on those whose view shows something. After an
        // empty slot both stay off.
        palette.deletePiece.IsChecked = palette.deleteOthers.IsChecked = false;
        if (GetSlot(index) is null || IsEmptySlot(index))
            return ZelqResult.Success;
        CopyTo(index, currentBubble);
        // Works from the views, so CopyTo must have filled the piece's view before.
        Hand(currentBubble, palette.deletePiece, editCtrl.currentBubble);
        Hand(currentBubbleCover, palette.deleteOthers, editCtrl.currentBubbleCover);
        return ZelqResult.Success;

        static void Hand(BubbleHandler? view, Toggle eraser, EditCtrl.BubbleWrapper brush)
        {
            if (view.ShownRecord() is not { } shown)
                return;
            eraser.IsChecked = true;
            brush.IsActive = true;
            // The brush has no place on the board yet, hence 0, 0.
            brush.Set(0, 0, shown.t, shown.c);
        }
    }

    public ZelqResult CopyTo(int index, BubbleHandler piece)
    {
        if (GetSlot(index) is not { } slot)
            return ZelqResult.Success;
        // Cleared first, so a slot that holds only a cover leaves the piece hidden.
        piece.ClearAndHide();
        if (slot.Piece.t >= 0)
            piece.ShowResting(new(slot.Piece));
        return ZelqResult.Success;
    }
}

/// <summary>Shows the piece of one quick slot.</summary>
public class EditQuickSlotUI : Component
{
    [Bound] internal BubbleHandler? piece;

    public ZelqResult SetPiece(int t, int c)
    {
        if (piece == null)
            return ZelqResult.Success;
        // Hidden first, so an empty slot shows nothing left from the last page.
        piece.gameObject.SetActive(false);
        if (t != EditCtrl.None && c != EditCtrl.None)
            piece.ShowResting(EditCtrl.CreateBubble(0, 0, t, c));
        return ZelqResult.Success;
    }
}
