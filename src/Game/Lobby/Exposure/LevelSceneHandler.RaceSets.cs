/*
 * Lets the two ranked races share one set of row logic by holding what differs between them: keys,
 * popup names, season status and event type. Each set also remembers the session in which its
 * result was shown. MarkPresented stores that session and lowers the progress flag, and
 * IsPresentedIn lets the other result rows of the race stand back.
 */
namespace Orbolo;

public partial class LevelSceneHandler
{
    internal readonly RaceExposureSet raceVantrelSet =
        new("VantrelRace", RaceVantrelUnlockKey, RaceSeasonStatus.Vantrel, "SHOW_FIRST_VANTRELRACE", Common.EventType.WeekendRace);

    internal readonly RaceExposureSet raceStarSet =
        new("StarRace", RaceStarUnlockKey, RaceSeasonStatus.Star, "SHOW_FIRST_STARRACE", Common.EventType.StarRace);

    /// <summary>What the rows of one of the two races go by.</summary>
    internal sealed class RaceExposureSet(
        string name, string unlockKey, RaceSeasonStatus status, string firstShowKey, Common.EventType eventType)
    {
        /// <summary>
        /// The name is the front of each key: "StarRace" gives "StarRace.ResultReward",
        /// "StarRace.Result" and "StarRace.Complete". Renaming a race would therefore change its
        /// row keys.
        /// </summary>
        public readonly string RewardKey = name + ".ResultReward", ResultKey = name + ".Result", CompleteKey = name + ".Complete";
        public readonly string UnlockKey = unlockKey;
        public readonly RaceSeasonStatus Status = status;
        public readonly string EnterPopup = name + "EnterPopup", ProgressPopup = name + "ProgressPopup";
        public readonly string FirstShowKey = firstShowKey;

        /// <summary>A round's result shows once in a session, through whichever of its three rows comes first.</summary>
        ExposureSession? presentedIn;

        /// <summary>
        /// The null test matters because presentedIn starts as null: without it, having no session
        /// would count as already shown.
        /// </summary>
        public bool IsPresentedIn(ExposureSession? session) => session is not null && session == presentedIn;

        public void MarkPresented(ExposureSession? session)
        {
            presentedIn = session;
            LowerProgressFlag();
        }

        public void LowerProgressFlag()
        {
            // The flag is static and shared by both races, so it is cleared only when it stands
            // for this one; the other race's progress stays waiting.
            if (PlaySceneHandler.NeedToShowRaceProgressPopup == eventType)
                PlaySceneHandler.NeedToShowRaceProgressPopup = Common.EventType.None;
        }
    }
}
