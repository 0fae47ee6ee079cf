/*
 * Race states with fixed numbers; VantrelRaceHelper reports Disconnected, which is -1.
 */
namespace Orbolo;

public enum VantrelRaceState { Disconnected = -1, Stable = 0, Enter = 1, ReEnter = 2, NoEvent = 3, EndEvent = 4, LowLevel = 5, UnknownError = 6 }
