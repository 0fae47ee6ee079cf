/*
 * Registers its template under the class name and builds it through the generic Build it inherits.
 */
namespace Orbolo;

public class DailyQuestBanner : AbsentBanner
{
    [Template(nameof(DailyQuestBanner))]
    static GameObject Build() => Build<DailyQuestBanner>();
}
