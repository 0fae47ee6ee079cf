/*
 * Builds the piggy bank icon; PiggyBankUpdate ignores the level's coins, score and stars, and the
 * collect effect returns Done.
 */
namespace Orbolo;

public class PiggyBankIcon : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier, int coins) => Done;

    public void PiggyBankUpdate(int coins, ScoreInfo score, int starCount, Data.Level level)
    {
    }

    [Template(nameof(PiggyBankIcon))]
    static GameObject Build() => Build<PiggyBankIcon>();
}
