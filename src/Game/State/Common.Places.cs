namespace Orbolo;

partial class Common
{
    /// <summary>Where the player was when he got or spent something. Logs carry the names.</summary>
    public enum TILLOW_WHERE
    {
        initial = 0,
        playscene = 1,
        continue_1 = 4,
        continue_2 = 5,
        continue_3 = 6,
        clear = 7,
        shop = 9,
        iap_piggybank = 12,
        event_luckychance = 23,
        fail = 28,
        ready = 29,
        premiumpassbanner = 30,
        continue_free = 32,
        notification = 33,
        welcomeback = 34,
        iap_dontgiveup1 = 35,
        iap_dontgiveup2 = 36,
        iap_dontgiveup3 = 37,
    }
}
