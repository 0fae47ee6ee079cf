/*
 * Fills the avatar, frame, emblem and name lists, switches between their tabs and takes the
 * player's choice from emblems and names. Avatars and frames are filled through one shared routine
 * that mixes the template's own cells with pooled ones. Emblems and names are copied from a hidden
 * cell and rebuilt whenever their tab is tapped. Each choice changes only the popup's fields and
 * the preview, so saving remains a separate step.
 */
using static Orbolo.ProfileManager;
using SlotState = Orbolo.ProfileEditNameDeco.SlotState;

namespace Orbolo;

// The four lists and their tabs.
public partial class ProfileEditPopup
{
    const string GoldenNameLimitMessage = "This name effect is available until the Premium Pass ends";
    const string LockedNoticeKey = "Clear Lv. 45 to unlock Collection!";
    const string WaitingSeasonNoticeKey = "A new collection is starting soon!";
    const string NotEarnedNoticeKey = "Complete the Collection to get this emblem!";
    const float NameDecoBubbleOffset = .2f;

    /// <summary>From here on the avatars that are on sale are shown.</summary>
    const int LockedAvatarsLevel = 100;

    /// <summary>
    /// Stands for the half of the picture that a cell leaves out: frame cells pass NoAvatar, and
    /// avatar cells pass NoFrame.
    /// </summary>
    const AvatarType NoAvatar = (AvatarType)ProfileCard.Nothing;
    const FrameType NoFrame = (FrameType)ProfileCard.Nothing;

    static readonly Tint dimTextColor = Tint.Hex(0x72A0C8);

    [Bound] internal Image avatarTab = null!, frameTab = null!, emblemTab = null!, nameTab = null!;
    [Bound] internal Label avatarTabText = null!, frameTabText = null!, emblemTabText = null!, nameTabText = null!;
    [Bound] internal ScrollView avatarScrollView = null!, frameScrollView = null!, emblemScrollView = null!, nameScrollView = null!;
    [Bound] internal Transform emblemContent = null!, nameContent = null!;
    [Bound] internal ProfileEditEmblem emblemItemTemplate = null!;
    [Bound] internal Label emblemNoticeText = null!;
    [Bound] internal ProfileEditNameDeco nameDecoItemTemplate = null!;

    /// <summary>The template lays out those that everybody has; the others come from pools.</summary>
    [Bound] internal List<ProfileEditAvatar> profileEditAvatars = [];

    [Bound] internal List<ProfileEditFrame> profileEditFrames = [];

    internal ProfileEditAvatar? selectAvatar;
    internal ProfileEditFrame? selectFrame;

    readonly List<ProfileEditEmblem> emblemItems = [];
    readonly List<ProfileEditNameDeco> nameDecoItems = [];
    /// <summary>
    /// Empty means that there is no notice. RefreshEmblems sets it, and ShowTab reads it to decide
    /// whether the text is visible.
    /// </summary>
    string emblemNoticeKey = "";

    public void OnClickAvartarTab() => ChooseTab(avatarTab);

    public void OnClickFrameTab()
    {
        BadgeWrapper.TryRemoveAndUpdate(FrameTabBadgePath);
        ChooseTab(frameTab);
    }

    public void OnClickEmblemTab()
    {
        // Comes before the tab is shown, because ShowTab looks at emblemNoticeKey, which this call
        // sets.
        RefreshEmblems();
        ChooseTab(emblemTab);
    }

    public void OnClickNameTab()
    {
        ChooseTab(nameTab);
        RefreshNameDecos();
    }

    public void OnSelectEmblem(string emblemId)
    {
        // A locked emblem can't be worn, so its tap opens the details of its grade and leaves the
        // selection as it was.
        if (emblemItems.Exists(item => item.EmblemId == emblemId && item.IsLocked))
        {
            Scene.ShowPopup(nameof(CollectionEmblemDetailPopup), CollectionEmblem.GradeOf(emblemId));
            return;
        }
        // Tapping the emblem already selected changes nothing, and one that isn't owned is refused
        // here even if its cell isn't locked.
        if (emblemId == selectedEmblem || !CollectionManager.Profile.IsEmblemOwned(emblemId))
            return;
        selectedEmblem = emblemId;
        foreach (var item in emblemItems)
            item.SetEquipped(item.EmblemId == emblemId);
        RedrawPreview();
    }

    public void OnSelectNameDeco(ProfileEditNameDeco item)
    {
        if (item.IsLocked)
            return;
        selectedNameDeco = item.DecoType;
        // Compares with the resolved decoration, not the raw choice, so that the check mark agrees
        // with what the preview shows.
        foreach (var other in nameDecoItems)
            other.SetChecked(other.DecoType == SelectedVisibleNameDeco);
        RedrawPreview();
    }

    public void OnClickNameDecoLock(ProfileEditNameDeco item, Vector3 position) => TellAt(position, item.DecoType == NameDecoType.GOLDEN
        ? LocalizedStringFormatter.Format(ProfileLockMessage.StyleDuringSeason, ProfileLockMessage.CurrentPassName)
        : LocalizedStringFormatter.Format(ProfileLockMessage.StyleForever, ProfileLockMessage.AncientPulseName));

    public void OnClickNameDecoLimit(ProfileEditNameDeco item, Vector3 position) =>
        TellAt(position, LocalizationHelper.GetString(GoldenNameLimitMessage));

    void TellAt(Vector3 position, string? message) => OnClickShowBubble(position - new Vector3(0, NameDecoBubbleOffset, 0), message);

    void ChooseTab(Image tab)
    {
        ShowTab(tab);
        HapticHelper.TryPlayHaptic(HapticType.Light);
    }

    void ShowTab(Image chosen)
    {
        Show(avatarTab, avatarTabText, avatarScrollView, "btn_tab_side_cur", "btn_tab_side_dim");
        Show(frameTab, frameTabText, frameScrollView, "btn_tab_center_cur", "btn_tab_center_dim");
        Show(nameTab, nameTabText, nameScrollView, "btn_tab_center_cur", "btn_tab_center_dim");
        Show(emblemTab, emblemTabText, emblemScrollView, "btn_tab_side_cur", "btn_tab_side_dim");
        // The notice needs both the emblem tab and a key; on the other tabs it is switched off
        // even while a key is set.
        emblemNoticeText.gameObject.SetActive(chosen == emblemTab && emblemNoticeKey.Length > 0);

        void Show(Image tab, Label text, ScrollView list, string lit, string dim)
        {
            tab.Sprite = Sprites.Get(tab == chosen ? lit : dim);
            text.Color = tab == chosen ? Tint.White : dimTextColor;
            list.gameObject.SetActive(tab == chosen);
        }
    }

    void FillAvatars()
    {
        // Takes the Normal flag out, so that only the other season flags reach
        // ProfileEditAvatar.GetState.
        var season = SeasonHelper.CurrentSeason & ~SeasonType.Normal;
        // At highest cleared level 99 an avatar in state Lock is turned into Hide below; at 100 it
        // is shown with its lock. Other states pass unchanged.
        var showsLocked = PlayerInfo.HighestClearedLevelNumber >= LockedAvatarsLevel;
        selectAvatar = Fill(profileEditAvatars, "EditAvatar", avatarScrollView, (int)AvatarType.COUNT, (int)currentAvatarType,
            type => ((AvatarType)type, NoFrame),
            type => ProfileEditAvatar.GetState(season, (AvatarType)type) is var state
                && (showsLocked || state != ProfileEditBase.State.Lock)
                ? state
                : ProfileEditBase.State.Hide);
    }

    void FillFrames()
    {
        var table = SeasonPassManager.GetCurrentSeasonTableName();
        selectFrame = Fill(profileEditFrames, "EditFrame", frameScrollView, (int)FrameType.COUNT, (int)currentFrameType,
            type => (NoAvatar, (FrameType)type),
            type => ProfileEditFrame.GetState(table, (FrameType)type));
    }

    /// <summary>What has to be won stands before what everybody has. The answer is the cell of what is worn.</summary>
    T? Fill<T>(List<T> items, string pool, ScrollView list, int count, int worn,
        Func<int, (AvatarType, FrameType)> shows, Func<int, ProfileEditBase.State> stateOf) where T : ProfileEditBase
    {
        T? chosen = null;
        // Taken before the loop, because items grows in it. With 4 cells at the start, types 1 to
        // 4 use items[0] to items[3] and are open, while type 5 is the first to ask stateOf. The
        // cells already in the list must therefore stand in type order.
        var free = items.Count;
        for (var type = 1; type < count; type++)
        {
            var state = type <= free ? ProfileEditBase.State.Open : stateOf(type);
            // A hidden type gives null here, so no cell is taken from the pool for it.
            var item = type <= free
                ? items[type - 1]
                : state == ProfileEditBase.State.Hide ? null : PoolWrapper.GetItem<T>(pool, list.Content).Data;
            if (item == null)
                continue;

            var (avatar, frame) = shows(type);
            item.onClickIconAction = OnClickIcon;
            item.SetData(this, avatar, frame, state, type <= free ? ProfileEditBase.Tier.Free : ProfileEditBase.Tier.Premium);
            // The check comes after SetData has drawn the cell. If the worn type has no cell in
            // the list, chosen stays null and so does the popup's selected cell.
            if (type == worn)
                (chosen = item).CheckIcon();
            if (type <= free)
                continue;
            // Counts only the pooled cells added so far. With 4 free cells, the first pooled one
            // gets index 0 and the next gets 1, so they stand in type order before the free cells.
            // It must run before Add, or each index would be one too high.
            item.Scaled(1).transform.SiblingIndex = items.Count - free;
            items.Add(item);
        }
        return chosen;
    }

    /// <summary>
    /// Only Premium cells came from the pool, so only they go back. They are reset and lose their
    /// callback first, so that a pooled cell no longer calls this popup. The list is then emptied
    /// of all cells, the free ones included.
    /// </summary>
    static void ReleaseItems<T>(List<T> items) where T : ProfileEditBase
    {
        foreach (var item in items.Where(static item => item.CurTier == ProfileEditBase.Tier.Premium))
        {
            item.ResetIcon();
            item.onClickIconAction = null;
            PoolWrapper.Abandon(item.gameObject);
        }
        items.Clear();
    }

    void RefreshEmblems()
    {
        // The old cells go first, or each visit to the tab would add a second set.
        foreach (var item in emblemItems)
        {
            item.OnSelected -= OnSelectEmblem;
            Remove(item);
        }
        emblemItems.Clear();

        var profile = CollectionManager.Profile;
        var album = CollectionManager.Data;
        var isUnlocked = CollectionSeason.IsUnlocked(PlayerInfo.HighestClearedLevelNumber);
        var isSeasonOpen = !string.IsNullOrEmpty(album.seasonId);
        foreach (var owned in profile.ownedEmblems)
            AddEmblem(owned, isLocked: false);
        // The emblem that can be won now belongs to the album's season and current round. It
        // exists only if the player has unlocked the collection and a season is open; otherwise
        // next is null and no locked cell is added.
        var next = isUnlocked && isSeasonOpen ? CollectionEmblem.Id(album.seasonId, CollectionEmblem.ForRound(album.round)) : null;
        // An emblem already owned was added by the loop above, so it isn't repeated as locked.
        if (!string.IsNullOrEmpty(next) && !profile.IsEmblemOwned(next))
            AddEmblem(next, isLocked: true);

        // Indexed by the number of CollectionEmblem.SlotState, so this order must follow that
        // enum. The last, empty entry gives no notice.
        string[] notices = [LockedNoticeKey, WaitingSeasonNoticeKey, NotEarnedNoticeKey, ""];
        // One cell, even a locked one, is enough to suppress the notice.
        emblemNoticeKey = emblemItems.Count > 0 ? "" : notices[(int)CollectionEmblem.SlotState(profile, isUnlocked, isSeasonOpen)];
        if (emblemNoticeKey.Length > 0)
            emblemNoticeText.Write(emblemNoticeKey);
    }

    void AddEmblem(string emblemId, bool isLocked)
    {
        var item = emblemItemTemplate.gameObject.Copy(emblemContent).Get<ProfileEditEmblem>()!;
        item.gameObject.SetActive(true);
        item.SetData(emblemId, emblemId == selectedEmblem, isLocked);
        item.OnSelected += OnSelectEmblem;
        emblemItems.Add(item);
    }

    /// <summary>
    /// Rebuilds the list in a fixed order: no decoration, the golden name, owned prizes, then
    /// prizes that can still be won. An unowned prize whose visibility isn't Locked gets no cell.
    /// </summary>
    void RefreshNameDecos()
    {
        ClearNameDecos();
        NameDecoType[] prizes = [NameDecoType.JOURNEY1, NameDecoType.HOLIDAY1];
        AddNameDeco(NameDecoType.NONE, SlotState.Open);
        // The golden name is listed even when the player lacks it, so that its lock can explain
        // how to get it.
        AddNameDeco(NameDecoType.GOLDEN, Instance.IsGoldenName ? SlotState.OpenLimited : SlotState.LockLimited);
        foreach (var type in prizes.Where(HasNameDeco))
            AddNameDeco(type, SlotState.Open);
        foreach (var type in prizes.Where(static type => !HasNameDeco(type)))
            if (AncientPulseProfileRewards.GetVisibility(GetItemIdByNameDeco(type), false) == AncientPulseProfileRewards.Visibility.Locked)
                AddNameDeco(type, SlotState.Lock);
    }

    void AddNameDeco(NameDecoType type, SlotState state)
    {
        var item = nameDecoItemTemplate.gameObject.Copy(nameContent).Get<ProfileEditNameDeco>()!;
        item.gameObject.SetActive(true);
        // Takes the name from the preview's label, so cells built after a rename already show the
        // new name.
        item.Named($"Decoration {type}").SetData(type, userName.Text, state, type == SelectedVisibleNameDeco);
        item.OnSelected += OnSelectNameDeco;
        item.OnClickLock += OnClickNameDecoLock;
        item.OnClickLimit += OnClickNameDecoLimit;
        nameDecoItems.Add(item);
    }

    void ClearNameDecos()
    {
        foreach (var item in nameDecoItems)
        {
            item.Clear();
            Remove(item);
        }
        nameDecoItems.Clear();
    }

    /// <summary>Switched off first, so that it takes no room until the frame ends.</summary>
    static void Remove(Component item) => Destroy(item.Off().gameObject);
}
