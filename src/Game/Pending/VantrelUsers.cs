namespace Orbolo;

public sealed class VantrelRushUser : IVantrelUser;

public sealed class VantrelLeagueUser : IVantrelUser;

public sealed class StarRaceUser : IVantrelUser;
