/*
 * Picks by running sum over the weights; both overloads end in the generic one, which goes through
 * the candidates several times, so the sequence must yield the same items each time.
 */
namespace ZelqModule.Utility;

public interface IProbabilityItem
{
    int Probability { get; }
}

/// <summary>Picks one of several candidates, each as likely as its weight says.</summary>
public class ProbabilityCalculator
{
    public static IProbabilityItem? Calculate(IEnumerable<IProbabilityItem> candidates, Random? random = null) =>
        Calculate(candidates.Select(item => (item.Probability, item)), random);

    public static T? Calculate<T>(IEnumerable<(int Weight, T Value)> candidates, Random? random = null)
    {
        if (!candidates.Any())
        {
            Debugger.Assert(false, "아이템이 없습니다. 체크하고 수정해주세요.");
            return default;
        }

        var total = candidates.Sum(candidate => candidate.Weight);
        if (total < 1)
        {
            Debugger.Assert(false, "확률 합계가 0이어서 첫 번째 아이템을 반환합니다. 체크하고 수정해주세요!");
            return candidates.First().Value;
        }

        // A caller's own seeded source makes the pick repeatable. With weights 1 and 3, Next(4)
        // gives 0 for the first and 1 to 3 for the second.
        var drawn = (random ?? new Random(Rng.NewSeed())).Next(total);
        var sum = 0;
        foreach (var (weight, value) in candidates)
            if (drawn < (sum += weight))
                return value;
        return default;
    }
}
