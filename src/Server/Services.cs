/*
 * Fixes which services a server has and in which order they come, with two more for developers
 * when a project folder is set.
 */
namespace Orbolo.Server;

/// <summary>Every service of the server. Tables are made, and ticks run, in this order.</summary>
static class Services
{
    /// <summary>
    /// A service belongs after those whose tables its own refer to: Groups and TeamChests refer to
    /// accounts, TeamChests also to teams.
    /// </summary>
    public static Service[] All(ServerCore server) =>
    [
        new Accounts(server),
        new SocialLinks(server),
        new Bans(server),
        new Maintenance(server),
        new Documents(server),
        new UserRecords(server),
        new Gifts(server),
        new CloudSaves(server),
        new RemoteConfiguration(server),
        new TimeOfDay(server),
        new CountryLookup(server),
        new ControlCentre(server),
        new LogCollector(server),
        new Groups(server),
        new Teams(server),
        new TeamChat(server),
        new Teammates(server),
        new BadgeTransfers(server),
        new TeamScores(server),
        new TeamChests(server),
        new TeamBattles(server),
        new Boards(server),
        new BoardSeasons(server),
        new Rankings(server),
        new WeeklyRankings(server),
        .. ForDevelopers(server),
    ];

    /// <summary>
    /// The sheets go under the data folder if there is one, otherwise under the project folder.
    /// </summary>
    static Service[] ForDevelopers(ServerCore server) => server.Settings.ProjectFolder is { } project
        ? [new LevelServer(server, project), new Spreadsheets(server, Path.Combine(server.Settings.Folder ?? project, "sheets"))]
        : [];
}
