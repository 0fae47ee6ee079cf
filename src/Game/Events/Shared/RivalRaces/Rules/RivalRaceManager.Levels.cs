/*
 * Settles whether a won level scores, and puts its gain on the record. OnGameStart and
 * OnFirstShoot note that the round was active, TakeClear uses up both notes and gives the verdict,
 * and AddScore applies a gain. Gains and cheats meet in SetScore, which saves, asks for an upload
 * and calls RefreshIfOnline.
 */
namespace Orbolo;

// Levels score. One that began in the round counts, also when it is won after the round's end.
public abstract partial class RivalRaceManager
{
    bool _levelStartedWhileSeasonActive;
    protected bool _levelFirstShotFired;

    public int RankBeforeGain { get; private set; }

    public bool IsScoringActive => IsAvailableLevel && EnsureReady() && IsActiveRound();

    public override ZelqResult OnGameStart()
    {
        // Stays off when the question fails.
        _levelStartedWhileSeasonActive = false;
        _levelStartedWhileSeasonActive = EnsureReady() && IsActiveRound();
        return ZelqResult.Success;
    }

    public override void OnFirstShoot(bool isHighestLevel) => _levelFirstShotFired |= isHighestLevel && IsScoringActive;

    public virtual ZelqResult OnLevelFailed()
    {
        _levelStartedWhileSeasonActive = _levelFirstShotFired = false;
        return ZelqResult.Success;
    }

    public void CheatAddScore(int amount)
    {
        if (amount != 0)
            CheatSetScore(CurrentScore + amount);
    }

    public void CheatSetScore(int score)
    {
        if (EnsureReady())
            SetScore(Math.Max(score, 0));
    }

    /// <summary>Ends a won level, and answers whether it scores.</summary>
    protected bool TakeClear()
    {
        if (!MayTakePart || !EnsureReady())
            return false;
        var counted = _levelStartedWhileSeasonActive || _levelFirstShotFired;
        _levelStartedWhileSeasonActive = _levelFirstShotFired = false;
        // A level begun before the round also counts when it is won inside it.
        if (counted || IsActiveRound())
            return true;
        Persist();
        return false;
    }

    protected void AddScore(int gain, int? winStreak = null)
    {
        // Only the first of several gains sets this, so it keeps the rank from before them all; it
        // has to be read before SetScore changes the score.
        if (AddedScore < 1)
            RankBeforeGain = GetMyRank();
        AddedScore += gain;
        SetScore(CurrentScore + gain);
        // The policy's next answer is then 0, and it clears the flag itself.
        OvertakePolicy.SuppressOnce = true;
        if (HasJoinedSeason)
            Logger.SendProgress(CurrentSeasonKey, CurrentTier, GetMyRank(), CurrentScore, winStreak);
    }

    void SetScore(int score)
    {
        if (!HasJoinedSeason)
            return;
        _userData!.score = score;
        Persist(dataSync: true);
        RefreshIfOnline();
    }
}
