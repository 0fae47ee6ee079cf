namespace Orbolo;

public enum TillowStatus
{
    EARN,
    USE,
}
