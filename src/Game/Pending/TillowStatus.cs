/*
 * Defines the statuses that the TillowLogger calls take, as shared objects that each pair a
 * distinct number with a name.
 */
namespace Orbolo;

public class TillowStatus(int val, string name) : EnumAlt<TillowStatus>(val, name)
{
    public static readonly TillowStatus USE = new(1, "Use");
    public static readonly TillowStatus EARN = new(2, "Earn");
    public static readonly TillowStatus EARN_AD = new(3, "Earn_ad");
    public static readonly TillowStatus EARN_IAP = new(4, "Earn_iap");
}
