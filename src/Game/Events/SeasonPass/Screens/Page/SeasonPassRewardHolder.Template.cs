/*
 * Builds the cell's objects and the animator states that switch them. Build lays out card, reward,
 * padlock, seal and claim button with their handlers; AddStates then describes each state as a
 * clip that addresses parts by name. A name given to an object must therefore match the one in the
 * clips. The clips decide whether padlock and claim mark are active, and the holder's other
 * methods read that back as the cell's state.
 */
namespace Orbolo;

public partial class SeasonPassRewardHolder
{
    const float Width = 236, Height = 160, Pale = .45f;

    internal static SeasonPassRewardHolder Build(Component row, bool isPremium)
    {
        var holder = row.Rect(isPremium ? "Premium" : "Free", Width, Height).At(isPremium ? 190 : -190, 12).Add<SeasonPassRewardHolder>();
        var card = holder.Box(isPremium ? "card_premium" : "card", Width, Height);
        holder.bg = card.AsButton().OnClick(holder.OnClickCard);
        var veil = card.Box("card", Width, Height).Tinted(KeyColour.Sky.Line with { A = .1f }).Untouchable();
        holder.lockedObjs = [veil.gameObject];
        holder.emptyIcon = card.Mark("minus").Off().gameObject;
        holder.btnMain = card.Rect("Reward", 150, 120).At(0, 12).AsTapArea().OnClick(holder.OnClickClaim);
        // While the reward cannot be claimed by a tap, the tap goes to the padlock, the bubble or
        // the purchase instead.
        holder.btnMain.onClickNotInteractable.Add(holder.OnClickNotInteractable);
        holder.rewardDrawer = SeasonPassRewardDrawer.Build(holder.btnMain);
        // Lets Rest fade the whole drawer, the part named Rewards, to Pale as one when it is
        // claimed.
        holder.rewardDrawer.Add<CanvasGroup>();
        holder.Icon("fx_sparkle", 44).At(30, -26, ChildAlign.UpperLeft).Named("Glint");
        holder.lockIcon = holder.Icon("icon_lock_l", 66).At(-8, -26, ChildAlign.UpperRight).Named("Padlock").gameObject;
        holder.checkIcon = holder.Icon("seal_chosen", 66).At(-20, 20, ChildAlign.LowerRight).Named("Seal").gameObject;
        // btnClaim is this wrapper and not the button in it, so one Active track switches button
        // and twinkles together.
        var claim = card.Rect("Claimable", Width, Height);
        claim.Twinkles(Width, Height, 2);
        holder.claimCustomButton = claim.Button("Claim", Tone.Green, 168, 56).At(0, -2, ChildAlign.LowerCentre)
            .OnClick(holder.OnClickClaim);
        holder.btnClaim = claim.gameObject;
        holder.animator = AddStates(holder.Add<Animator>());
        return holder;
    }

    /// <summary>
    /// The shine is on layer 1, so it runs beside the state that shows the tier. Check is entered
    /// by its trigger, the others by Play.
    /// </summary>
    static Animator AddStates(Animator animator)
    {
        return animator
            .State(LockOff, Pose()).State(UnlockIdle, Pose()).State(LockIdle, Pose(isLocked: true))
            .State(OpenIdle, Pose(isOffered: true)).State(UnlockAndShowClaimIdle, Pose(isOffered: true))
            .State(CheckIdle, Pose(isClaimed: true))
            .State(Open, Popping(Pose(isOffered: true), "Claimable"))
            .State(Unlock, Unlocking(isOffered: false))
            .State(UnlockAndShowClaim, Popping(Unlocking(isOffered: true), "Claimable"))
            .TriggerState(Check, Popping(Pose(isClaimed: true), "Seal"))
            .State(SeasonPassShineSynchronizer.ShineState, SeasonPassShineSynchronizer.Shine("Glint"), layer: 1);

        static Clip Pose(bool isLocked = false, bool isOffered = false, bool isClaimed = false) =>
            Rest(isOffered, isClaimed).Part("Padlock").Active((0, isLocked));

        // The padlock swells to 1.3 at .12 s, shrinks to 0 at .3 s and is then switched off,
        // within the .35 s of Rest.
        static Clip Unlocking(bool isOffered) =>
            Rest(isOffered, isClaimed: false).Part("Padlock").Active((0, true), (.3f, false)).Scale((0, 1), (.12f, 1.3f), (.3f, 0));

        // Sets claim mark, seal and reward alpha for each state, so a reused cell keeps none of
        // them from its previous tier.
        static Clip Rest(bool isOffered, bool isClaimed) => new Clip(.35f)
            .Part("Claimable").Active((0, isOffered)).Part("Seal").Active((0, isClaimed)).Part("Rewards").Alpha((0, isClaimed ? Pale : 1));

        static Clip Popping(Clip clip, string part) => clip.Part(part).Scale((0, 0), (.3f, 1, Ease.OutBack));
    }
}
