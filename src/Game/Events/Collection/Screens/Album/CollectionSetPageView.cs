/*
 * Shows one set on one page and passes taps on its badges, icon and reward to whoever listens.
 * Bind hands over the parts and must come before Draw, which hooks up the buttons on its first run
 * and then fills everything in from the player's data. AddEntranceBounce adds the slots' hop to a
 * tween owned by the caller; it moves the slots and turns off their grids, so RestoreEntrance has
 * to follow, and OnDisable runs it too.
 */
namespace Orbolo;

/// <summary>One page of the set popup: the nine places of a set.</summary>
public class CollectionSetPageView : Component
{
    const int Badges = CollectionUserData.BadgesPerSet, Columns = 3;

    readonly List<Vector3> entrancePositions = [];
    readonly List<GridLayout> entranceLayouts = [];

    Label setNameText = null!, progressText = null!, completedText = null!;
    Image progressFill = null!, background = null!;
    CollectionBadgeSlotView[] slots = [];
    RewardDrawer rewardDrawer = null!;
    Button setIconButton = null!, rewardButton = null!;
    Sprite[] backgrounds = [];
    GameObject progressRoot = null!, completeRoot = null!;
    bool subscribed;
    float gaugeFullWidth;

    /// <summary>With the badge, and its face on the screen.</summary>
    public event Action<int, RectTransform>? OnBadgeClick;

    /// <summary>With what was tapped.</summary>
    public event Action<Transform>? OnSetIconClick, OnRewardClick;

    public int SetIndex { get; private set; } = -1;

    public void Bind(
        Label setNameText, Label progressText, Image progressFill, CollectionBadgeSlotView[] slots, RewardDrawer rewardDrawer,
        Button setIconButton,
        Button rewardButton, Image background, Sprite[] backgrounds, GameObject progressRoot, GameObject completeRoot, Label completedText)
    {
        this.setNameText = setNameText;
        this.progressText = progressText;
        this.progressFill = progressFill;
        this.slots = slots;
        this.rewardDrawer = rewardDrawer;
        this.setIconButton = setIconButton;
        this.rewardButton = rewardButton;
        this.background = background;
        this.backgrounds = backgrounds;
        this.progressRoot = progressRoot;
        this.completeRoot = completeRoot;
        this.completedText = completedText;
    }

    public void Draw(int setIndex, CollectionUserData data)
    {
        Subscribe();
        SetIndex = setIndex;
        // With no matching sprite, the page keeps the background it has.
        background.Sprite = CollectionSetPopup.BackgroundFor(setIndex, backgrounds) ?? background.Sprite;
        // Without a catalog the slots are left as they were, while the rest of the page is still
        // drawn.
        if (CollectionSeasonContext.Catalog is { } catalog)
            for (var slot = 0; slot < slots.Length; slot++)
            {
                var badge = catalog.BadgeIndexAt(setIndex, slot);
                slots[slot].SetData(badge, data.GetOwned(badge), CollectionBadgeMark.IsNew(badge));
            }
        CollectionBadgeArt.ApplySprite(setIconButton.Get<Image>()!, CollectionBadgeArt.SetIconSpriteName(setIndex));
        setNameText.Write(CollectionBadgeArt.SetDisplayNameKey(setIndex));
        rewardDrawer.DrawSetReward(setIndex);

        var owned = data.GetSetProgress(setIndex);
        progressText.Text = $"{owned}/{Badges}";
        // Measured once, before the fill is first resized, so that each later ratio is taken of
        // the full width and not of the current one. Zero means not measured yet.
        if (gaugeFullWidth == 0)
            gaugeFullWidth = progressFill.Rect.Size.X;
        CollectionGauge.FillWidth(progressFill, (float)owned / Badges, gaugeFullWidth);
        progressRoot.SetActive(owned < Badges);
        completeRoot.SetActive(owned == Badges);
        completedText.Write(CollectionSetRewardFlow.TitleKey);
    }

    /// <summary>The badges hop into their places, row by row.</summary>
    public void AddEntranceBounce(Tween entrance, float start)
    {
        // Undoes an unfinished entrance first; otherwise the lowered positions would be recorded
        // as the real places.
        RestoreEntrance();
        foreach (var grid in AllInChildren<GridLayout>().Where(static grid => grid.Enabled))
        {
            // The grid is laid out now so that the places read below are final, then turned off,
            // as an active layout could put the slots back while they move.
            Layout.Rebuild(grid.gameObject.rect);
            grid.Enabled = false;
            entranceLayouts.Add(grid);
        }
        foreach (var (index, slot) in slots.Index())
        {
            var place = slot.transform.LocalPosition;
            entrancePositions.Add(place);
            slot.transform.LocalPosition = place - new Vector3(0, 18, 0);
            // Rows start .055 s apart and columns .02 s apart, by whole-number division: slot 5 is
            // row 1, column 2, and starts .055 + .04 = .095 s after start.
            entrance.Insert(start + index / Columns * .055f + index % Columns * .02f, Tween.MoveLocal(slot, place, .32f)
                .Ease(Ease.OutBack, 3));
        }
    }

    public void RestoreEntrance()
    {
        // Zip stops at the shorter list, so with no entrance recorded nothing moves and the method
        // can be called again and again. Slots and grids that are already destroyed are skipped.
        foreach (var (slot, place) in slots.Zip(entrancePositions))
            slot.Live()?.transform.LocalPosition = place;
        entranceLayouts.ForEach(static grid => grid.Live()?.Enabled = true);
        entrancePositions.Clear();
        entranceLayouts.Clear();
    }

    protected override void OnDisable() => RestoreEntrance();

    void Subscribe()
    {
        if (subscribed)
            return;
        subscribed = true;
        // The face is looked up at the tap, not when the handler is added.
        foreach (var slot in slots)
            slot.OnClick += badgeIndex => OnBadgeClick?.Invoke(badgeIndex, slot.FaceRect);
        setIconButton.Clicked.Add(() => OnSetIconClick?.Invoke(setIconButton.transform));
        rewardButton.Clicked.Add(() => OnRewardClick?.Invoke(rewardButton.transform));
    }
}
