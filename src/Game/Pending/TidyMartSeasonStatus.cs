/*
 * Shares one status object for the tidy mart; its behaviour is inherited from AbsentSeasonStatus.
 */
namespace Orbolo;

public class TidyMartSeasonStatus : AbsentSeasonStatus
{
    public static TidyMartSeasonStatus Instance { get; } = new();
}
