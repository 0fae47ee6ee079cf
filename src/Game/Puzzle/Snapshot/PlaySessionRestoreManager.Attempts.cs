using System.Globalization;

namespace Orbolo.PlaySessionRestore;

// A snapshot that ends the game each time it is restored must not do so for ever.
partial class PlaySessionRestoreManager
{
    public const string AttemptSessionKey = "PLAYSESSION_RESTORE_ATTEMPT_SID";
    public const string AttemptCountKey = "PLAYSESSION_RESTORE_ATTEMPT_COUNT";
    public const int MaxRestoreAttempts = 2;

    public static int MaxRestoreAttemptsForView => MaxRestoreAttempts;

    /// <summary>How often this session, or the one that it took up, was about to be restored without getting as far as the game.</summary>
    [FailureValue(0)]
    public static int GetRestoreAttempts(long snapshotSessionId) =>
        IsNoted(snapshotSessionId) || IsNoted(snapshotSessionId - 1) ? Preferences.GetInt(AttemptCountKey) : 0;

    public static void NoteRestoreAttempt(long snapshotSessionId)
    {
        var count = GetRestoreAttempts(snapshotSessionId) + 1;
        Preferences.SetText(AttemptSessionKey, NameOf(snapshotSessionId));
        Preferences.SetInt(AttemptCountKey, count);
        Preferences.SaveNow(); // the next moment may end the game
        ZelqLogger.Log($"[PlaySession] 복구 시도 {count}/{MaxRestoreAttempts}");
    }

    public static void ClearRestoreAttempts()
    {
        if (!Preferences.Has(AttemptCountKey))
            return;
        Preferences.Delete(AttemptSessionKey);
        Preferences.Delete(AttemptCountKey);
        Preferences.Save();
    }

    [NonTryCatchable]
    static bool IsNoted(long id) => Preferences.GetText(AttemptSessionKey) == NameOf(id);

    [NonTryCatchable]
    static string NameOf(long id) => id.ToString(CultureInfo.InvariantCulture);
}
