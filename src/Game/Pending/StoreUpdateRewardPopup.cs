/*
 * MarkPending writes a 1 to the preferences; IsPending is false whatever is stored there.
 */
namespace Orbolo;

public static class StoreUpdateRewardPopup
{
    public static void MarkPending() => Preferences.SetInt("STORE_UPDATE_REWARD_PENDING", 1);

    public static bool IsPending => false;
}
