/*
 * Holds the latest answer about the player's age in static state, which the platform listeners
 * write and the age check reads once it has waited. The public entry methods all end in Decide,
 * which replaces the whole answer and raises OnSupervisedStateChanged only for the first answer or
 * when the supervised state flips.
 */
namespace ZelqPlatform.AgeSignals;

/// <summary>What the platform's store says about the player's age.</summary>
public static class PlatformSignal
{
    /// <summary>The last answer of the store. Only a supervised player in a country with a law counts as a minor.</summary>
    public static class Model
    {
        public static event Action<bool>? OnSupervisedStateChanged;

        /// <summary>
        /// False before any answer as well; IsAgeCheckCompleted tells the two apart.
        /// </summary>
        public static bool IsSupervised { get; private set; }

        public static bool IsAgeCheckCompleted { get; private set; }

        /// <summary>-1 when it wasn't said.</summary>
        public static int AgeLower { get; private set; } = -1;

        public static int AgeUpper { get; private set; } = -1;

        public static AgeSignalUnknownReason? UnknownReason { get; private set; }

        public static string ErrorMessage { get; private set; } = "";

        public static SignificantChangeStatus SignificantChange { get; private set; }

        public static void Verified() => Decide(false);

        public static void Unknown(AgeSignalUnknownReason reason) => Decide(false, reason: reason);

        /// <summary>
        /// An error completes the check as not supervised, just as Unknown does.
        /// </summary>
        public static void Error(string message) => Decide(false, error: message);

        public static void Supervised(int ageLower, int ageUpper, SignificantChangeStatus significantChange = SignificantChangeStatus.Ok) =>
            Decide(true, ageLower, ageUpper, significantChange);

        /// <summary>A supervised answer that counts only where a law says so.</summary>
        internal static void SupervisedHere(int ageLower, int ageUpper, SignificantChangeStatus significantChange)
        {
            // Outside a target country the ages are dropped: 13 to 17 is kept as -1 and -1 with
            // the reason NotEligible, and the player isn't supervised.
            var isTarget = PlatformSignalChecker.IsTarget();
            AnalyticsHelper.LogEvent(
                Controllers.eventName, "OnSupervised", isTarget ? "BothTarget" : "StoreTarget", RegionHelper.CurrentLocale());
            if (isTarget)
                Supervised(ageLower, ageUpper, significantChange);
            else
                Unknown(AgeSignalUnknownReason.NotEligible);
        }

        static void Decide(
            bool supervised, int lower = -1, int upper = -1, SignificantChangeStatus change = default,
            AgeSignalUnknownReason? reason = null, string error = "")
        {
            // All details are overwritten, so nothing of an earlier answer remains; Verified after
            // Error clears the message.
            AgeLower = lower;
            AgeUpper = upper;
            SignificantChange = change;
            UnknownReason = reason;
            ErrorMessage = error;
            // The details above are already new at this point. Supervised 13 to 15 followed by 16
            // to 17 updates the ages but raises no event.
            if (IsAgeCheckCompleted && IsSupervised == supervised)
                return;
            IsSupervised = supervised;
            IsAgeCheckCompleted = true;
            Guarded.Run("Decide failed: ", () => OnSupervisedStateChanged?.Invoke(supervised));
        }
    }
}
