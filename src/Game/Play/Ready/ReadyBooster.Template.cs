/*
 * Builds the three booster cells in code and wires the parts that the rest of the class switches
 * on and off. BuildRow places them by ShownOrder and then sorts by type, so an index in the answer
 * equals the enum value. Build makes the look and hooks up the click and the timer's end, but
 * reads neither wallet nor level; Initialize has to run before a cell shows its true state.
 */
namespace Orbolo;

partial class ReadyBooster
{
    /// <summary>
    /// Places 0, 1 and 2 give x = -183, 0 and 183, which leaves a gap of 29 between cells 154 wide.
    /// </summary>
    const float Size = 154, Step = 183;

    /// <summary>They stand in the order in which they are unlocked.</summary>
    internal static readonly BoosterType[] ShownOrder = [BoosterType.magicbomb, BoosterType.waterballoon, BoosterType.tripleswap];

    /// <summary>The three cells side by side. The answer is ordered by type.</summary>
    public static ReadyBooster[] BuildRow(Component parent) =>
        [.. ShownOrder.Select((type, place) => Build(parent, type).At((place - 1) * Step, 0)).OrderBy(cell => cell.boosterType)];

    static ReadyBooster Build(Component parent, BoosterType type)
    {
        var area = parent.TapArea(GetText(type)!, Size, Size);
        var cell = area.Add<ReadyBooster>();
        cell.boosterType = type;
        cell.btn = area.OnClick(cell.OnClick);
        cell.unSelectedBG = cell.Box("cell", Size, Size).gameObject;
        cell.selectedBG = cell.Box("cell_chosen", Size, Size).Off().gameObject;
        cell.boosterImg = cell.Icon($"icon_{type}_l", 108).At(0, 4).gameObject;

        var locked = cell.Box("cell_locked", Size, Size).Off();
        locked.Icon($"icon_{type}_l", 100).Tinted(Pal.White with { A = .22f }).At(0, 4);
        locked.Icon("icon_lock_l", 64).At(0, 2);
        cell.locked = locked.gameObject;

        cell.countText = cell.CountBadge(tone: Tone.Blue);
        // The icon is the badge around the label, so switching it off hides the number too.
        cell.countIcon = cell.countText.transform.Parent!.At(66, -62).Scaled(1.15f).Off().gameObject;
        cell.plusIcon = cell.Icon("seal_plus", 46).At(66, -62).Off().gameObject;
        cell.checkIcon = cell.Icon("seal_chosen", 48).At(66, 66).Off().gameObject;
        var endless = cell.Box("badge_alert", 58, 42).At(60, 68).Off();
        endless.Icon("reward_endless", 36);
        cell.infiniteIcon = endless.gameObject;

        cell.infiniteTimerHolder = cell.TimerPill().At(0, -78).Off();
        cell.infiniteTimerHolder.format = TimerFormat.ReadyBooster;
        cell.infiniteTimerHolder.onTimerEnd.Add(cell.InfinityEnd);
        cell.showLockedMessage = BoosterHoverBubble.Build(cell).At(0, 78);
        return cell;
    }
}
