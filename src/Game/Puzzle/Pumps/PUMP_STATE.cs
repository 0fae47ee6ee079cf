/*
 * Names the phase a pump reports; the numbers aren't the turn's order, as MATCH leads to DROP.
 */
namespace Orbolo;

/// <summary>The phases of a turn.</summary>
public enum PUMP_STATE
{
    PLAY = 0,
    IDLE = 1,
    WAIT = 2,
    DROP = 3,
    GENERATE = 4,
    WING = 5,
    SHIELD = 6,
    MATCH = 7,
    FAIRY = 8,
    ORB = 9,
    CLOUD = 10,
    KEY_LOCK = 11,
    LAVA = 12,
    END = 13,
    CLEAR = 14,
    FAIL = 15,
}
