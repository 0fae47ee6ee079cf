/*
 * Pairs a count of holders for each gate with a generation and an expiry on the unscaled clock.
 * Opening a gate raises the count and returns the generation, and letting go lowers it only if
 * that generation still holds. No timer runs: HasPendingUserPopup and IsClosingPopup check the
 * time when read, so a read may log a warning and release the gate for all its holders.
 */
namespace Orbolo;

// Two gates say that popups are busy although none is open: the player is about to open one, or one is closing. A holder
// that forgets to let go is found out when someone asks. A handle from before such a release counts no more.
public static partial class PopupUtility
{
    const float PendingUserOpenTimeoutSec = 15, PendingUserOpenHardCapSec = 90, ClosingPopupTimeoutSec = 60;

    static int pendingUserOpenCount, pendingUserOpenGeneration;
    static float pendingUserOpenExpireTime, pendingUserOpenHardDeadline;
    static int closingPopupCount, closingPopupGeneration;
    static float closingPopupExpireTime;

    /// <summary>The player did something that will open a popup. Hand the answer to <see cref="EndUserPopupOpen"/>.</summary>
    public static int BeginUserPopupOpen()
    {
        var now = ZelqTime.UnscaledTime;
        // Only the first holder sets this deadline. Begun at second 100 and again at 180 while
        // still held, the soft limit moves to 195, but the first read after 190 releases the gate.
        if (pendingUserOpenCount == 0)
            pendingUserOpenHardDeadline = now + PendingUserOpenHardCapSec;
        pendingUserOpenCount++;
        pendingUserOpenExpireTime = now + PendingUserOpenTimeoutSec;
        return pendingUserOpenGeneration;
    }

    public static void EndUserPopupOpen(int handle)
    {
        // A handle 0 from before a forced release meets generation 1 here, so it can't take away
        // the count of a later holder.
        if (handle == pendingUserOpenGeneration && pendingUserOpenCount > 0)
            pendingUserOpenCount--;
    }

    public static bool HasPendingUserPopup
    {
        get
        {
            if (pendingUserOpenCount <= 0)
                return false;
            var now = ZelqTime.UnscaledTime;
            var isOpen = PopupStack.Count > 0;
            // Comes before the extension below, or an open popup could keep the gate held without
            // end.
            if (now > pendingUserOpenHardDeadline)
                return GiveUp(isOpen
                    ? "hard cap reached while a popup is open — Begin/End span is too wide"
                    : "hard cap timed out, force released");
            // The soft limit stands still while a popup is open and is read; after it closes, 15
            // seconds remain from the last such read.
            if (isOpen)
                pendingUserOpenExpireTime = now + PendingUserOpenTimeoutSec;
            return now <= pendingUserOpenExpireTime || GiveUp("timed out, force released");

            static bool GiveUp(string why)
            {
                DebugWrapper.LogWarning($"PopupUtility.HasPendingUserPopup::{why} (count={pendingUserOpenCount})");
                ForceReleasePendingUserOpen();
                return false;
            }
        }
    }

    public static void ForceReleasePendingUserOpen()
    {
        if (pendingUserOpenCount == 0)
            return;
        pendingUserOpenCount = 0;
        pendingUserOpenGeneration++;
    }

    static int TakeClosingGate()
    {
        closingPopupCount++;
        // One limit serves all popups that are closing, so each new one gives the others a fresh
        // 60 seconds too.
        closingPopupExpireTime = ZelqTime.UnscaledTime + ClosingPopupTimeoutSec;
        return closingPopupGeneration;
    }

    static void ReleaseClosingGate(int handle)
    {
        if (handle == closingPopupGeneration && closingPopupCount >= 1)
            closingPopupCount--;
    }

    public static bool IsClosingPopup
    {
        get
        {
            if (closingPopupCount <= 0)
                return false;
            if (ZelqTime.UnscaledTime <= closingPopupExpireTime)
                return true;
            DebugWrapper.LogWarning($"PopupUtility.IsClosingPopup::timed out, force released (count={closingPopupCount})");
            ForceReleaseClosingPopup();
            return false;
        }
    }

    public static void ForceReleaseClosingPopup()
    {
        if (closingPopupCount == 0)
            return;
        closingPopupCount = 0;
        closingPopupGeneration++;
    }

    /// <summary>
    /// Closings still under way keep their old handles, and their later release changes nothing.
    /// </summary>
    public static void ResetPopupGateSignals()
    {
        ForceReleasePendingUserOpen();
        ForceReleaseClosingPopup();
    }
}
