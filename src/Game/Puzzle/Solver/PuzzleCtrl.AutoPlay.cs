/*
 * Gathers the possible actions of a turn, each with score, direction and samples, and carries out
 * the highest. ShootBySolver searches the loaded bubble, the next one and the charged items, then
 * lets AddRecyclerSolverActions add to the list or thin it out. The searches share
 * solverDirections and solverScores, so each starts by clearing them and ends by copying them into
 * its action. Perform prepares the chosen action, and Fire shoots unless the turn ended there.
 */
namespace Orbolo;

// Playing a level without a player: weigh every action of a turn, then take the best.
partial class PuzzleCtrl
{
    const float NoScore = -999;

    /// <summary>Plays one turn, or does nothing while the launcher isn't ready.</summary>
    public ZelqResult ShootBySolver()
    {
        if (shooterState != ShooterState.Stay || ballChangeState != BallChangeState.None || IsButterflySuppressing
            || recyclerState.IsBusy || shooter == null)
            return ZelqResult.Success;

        ClearSamples();
        var actions = new List<SolverAction>();
        // One object for all searches of the turn, so what one finds out is seen by the next.
        var search = new SolverTurn(CanUseRecycler());
        if (search.CanUseRecycler)
        {
            // One more bubble than the filling takes must remain: if three inserts fill it, four
            // are needed.
            search.CanInsert = recyclerState.IsCharging && remainCount >= RecyclerInsertsToFull + 1;
            search.CanUseMiniLightning = recyclerState.IsStored;
            // The list exists only when the next bubble is shown and recyclable; null tells the
            // later steps that no pair shot is possible.
            if (nextShooter.Live() is { gameObject.ActiveSelf: true } next && IsRecyclableShooter(next.bubbleInfo.Kind))
                search.PairSamples = [];
        }
        // Has to be added first, since actions[0] is later taken as the current shot.
        actions.Add(SearchShot(SolverActionType.None, checksPop: search.CanUseRecycler, search.PairSamples, search));
        AddSwap(actions, search);
        AddItem(actions, SolverActionType.UseBomb, BubbleType.Fire, isUnlockFire && hasFireBubble);
        AddItem(actions, SolverActionType.UseBeam, BubbleType.Beam, isUnlockBeam && hasBeamBubble);
        // Comes after both shot searches, because ShotScore and CanPop are complete only then.
        // Without a usable recycler pops weren't checked, so the turn isn't called dead.
        AddRecyclerSolverActions(
            actions, actions[0], search.ShotScore, isDeadTurn: search.CanUseRecycler && !search.CanPop,
            search.PairSamples, search.CanInsert, search.CanUseMiniLightning);

        // On equal scores the higher action type wins. The list holds at least one action, as the
        // first shot is removed only for another.
        var best = actions.OrderByDescending(static action => action.Score).ThenByDescending(static action => action.Type).First();
        ClearSamples();
        // The lists still held the last search; now they show the paths and scores of the chosen
        // action.
        solverDirections.AddRange(best.Soloverdirections);
        solverScores.AddRange(best.SolverScores);
        return Perform(best) ? Fire(best) : ZelqResult.Success;
    }

    /// <summary>What the searches of one turn find out for each other.</summary>
    sealed class SolverTurn(bool canUseRecycler)
    {
        public readonly bool CanUseRecycler = canUseRecycler;
        public bool CanInsert;
        public bool CanUseMiniLightning;
        public List<(Vector3 Direction, Cell Landing, Cell Center)>? PairSamples;

        /// <summary>Some shot pops something.</summary>
        public bool CanPop;
        /// <summary>
        /// Best score among the loaded bubble and a next one that is shown.
        /// </summary>
        public float ShotScore = NoScore;
    }

    void ClearSamples()
    {
        solverDirections.Clear();
        solverScores.Clear();
    }

    /// <summary>
    /// Searches with whatever record the launcher's bubble holds at the moment, which is how
    /// AddSwap gets the other bubble tried.
    /// </summary>
    [NonTryCatchable]
    SolverAction SearchShot(SolverActionType type, bool checksPop,
        List<(Vector3 Direction, Cell Landing, Cell Center)>? pairSamples, SolverTurn turn)
    {
        ClearSamples();
        Vector3 direction;
        float score;
        if (checksPop)
        {
            direction = FindBestDirectionCheckingPop(out _, out score, out var canPop, pairSamples);
            // Only ever set, not reset, so one popping shot of either bubble is enough.
            turn.CanPop |= canPop;
        }
        else
            direction = FindBestDirectionWithCsb(out _, out score);
        // A hidden next bubble can't be fired, so its score stays out. The type is tested first
        // because nextShooter may be missing for the plain shot.
        if (type == SolverActionType.None || nextShooter!.gameObject.ActiveSelf)
            turn.ShotScore = Math.Max(turn.ShotScore, score);
        return ActionOf(type, score, direction);
    }

    /// <summary>With copies of the paths, since the next search starts the lists over.</summary>
    SolverAction ActionOf(SolverActionType type, float score, Vector3 direction) =>
        new(type, score, direction, solverDirections.ConvertAll(static path => new List<Vector3>(path)), [.. solverScores]);

    /// <summary>
    /// Searches as if the next bubble stood in the launcher. A hidden
    /// one can't be swapped; its direction is then shot with this one.
    /// </summary>
    void AddSwap(List<SolverAction> actions, SolverTurn turn)
    {
        // An equal bubble would only repeat the first search.
        if (nextShooter.Live() is not { bubbleInfo: var next } waiting || next.c == shooter!.bubbleInfo.c && next.t == shooter.bubbleInfo.t)
            return;
        // Pops are checked only for a bubble that is shown. It gets no pair samples, so the list
        // keeps to the loaded bubble.
        using (new LentRecord(shooter, next))
            actions.Add(SearchShot(SolverActionType.Swap, turn.CanUseRecycler && waiting.gameObject.ActiveSelf, pairSamples: null, turn));
    }

    void AddItem(List<SolverAction> actions, SolverActionType type, BubbleType item, bool isCharged)
    {
        if (!isCharged)
            return;
        // The launcher poses as the item during the search, and the using block puts its own
        // record back even if the search throws.
        using (new LentRecord(shooter!, new() { t = (int)item }))
        {
            ClearSamples();
            // Stays as it is for a random aim, which isn't scored.
            var score = NoScore;
            var direction = item == BubbleType.Fire
                ? GlimmetConfiguration.Instance!.bombRandom ? Glimmet.FindRandomDirection() : Glimmet.FindBestDirectionForFire(
                    out _, out score)
                : GlimmetConfiguration.Instance!.rocketRandom ? Glimmet.FindRandomDirection(BeamRange)
                : Glimmet.FindBestDirectionForRocket(BeamRange, out _, out score);
            actions.Add(ActionOf(type, score, direction));
        }
    }

    /// <summary>
    /// Tangents again, a little wider than the default of 1.85 to each side.
    /// </summary>
    static readonly Vector2 BeamRange = new(-2, 2);

    /// <summary>Lets the launcher's bubble be another one for a search.</summary>
    readonly struct LentRecord : IDisposable
    {
        readonly BubbleHandler bubble;
        readonly Data.Rizuzi own;

        public LentRecord(BubbleHandler bubble, Data.Rizuzi lent)
        {
            this.bubble = bubble;
            // Must be saved before the next line overwrites it. Dispose puts it back, so the
            // struct belongs in a using statement.
            own = bubble.bubbleInfo;
            bubble.bubbleInfo = lent;
        }

        public void Dispose() => bubble.bubbleInfo = own;
    }

    /// <summary>False when the turn is over with it.</summary>
    bool Perform(SolverAction action)
    {
        // A plain shot needs no preparation and falls through to true.
        switch (action.Type)
        {
            case SolverActionType.UseMiniLightning:
                EquipMiniLightning();
                break;
            case SolverActionType.Swap:
                BallChange(instant: true);
                break;
            case SolverActionType.UseBomb:
                BallFire(isActiveCancel: false, isSuper: false);
                break;
            case SolverActionType.UseBeam:
                BallBeam(isActiveCancle: false, isSuperBeam);
                break;
            case SolverActionType.InsertToRecycler:
                InsertShooterToRecycler();
                // The bubble went into the recycler, so there is nothing to fire.
                return false;
        }
        return true;
    }

    [NonTryCatchable]
    ZelqResult Fire(SolverAction action)
    {
        // A search that found nowhere to land answers without a direction.
        shooterDirection = action.Direction.Y > 0 ? action.Direction : Vector3.UnitY;
        // Read after Perform, since equipping the lightning or swapping comes before the choice of
        // bubble.
        var aimed = action.Type == SolverActionType.UseMiniLightning ? AimedBubble! : shooter!;
        prevShooterDirection = default;
        // Aims first and then releases, with the same bubble for both, as a player's touch would.
        DirectionMove2(aimed);
        return HandleMouseTouchUp(aimed);
    }
}
