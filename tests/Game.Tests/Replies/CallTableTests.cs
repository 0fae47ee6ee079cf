using System.Reflection;
using Orbolo.Server;

namespace Orbolo.Tests.Replies;

/// <summary>
/// The table of calls: each that gives or takes something has a journey, the rest is listed here. Whoever adds a route or an event
/// of the chat has to decide.
/// </summary>
public class CallTableTests : OnlineTest
{
    /// <summary>
    /// They ask, keep copies, or say who somebody is. Done twice or not at all, they cost nobody anything. No game calls
    /// /gifts/ReceiveItems.
    /// </summary>
    static readonly string[] harmless = """
        /account /account/auth/CreateId /account/auth/Login /account/DeleteId
        /account/GetSocialId /account/LinkSocialId /account/UnlinkSocialId
        /documents/Create /documents/Read /documents/Update /documents/Replace
        /records/user/Create /records/user/Read /records/user/ReadAll /records/user/Replace
        /records/user/UpdatePurchase /records/user/UpdateSocial
        /saves/LoadData /saves/LoadDataIfNotEqual /saves/ReplaceDataIfNotEqual /saves/UpdateData /saves/UpdateDeviceId
        /config/getConfig /control/api/v1/ecpm_cap /control/api/v2/profile /country /time/api/time.php
        /logs /logs/log.xlg /logs/log/orbolo/v1/files/upload /logs/log/orbolo/test/files/upload
        /gifts/LoadItems /gifts/ReceiveItems /band/transfers/getTransfers
        /boards/players/friends /boards/players/list /boards/players/updateMetaData /boards/teams/list /boards/teams/update
        /boards/season/getLeaderBoard /boards/season/getOngoingSeason /boards/season/getTopPlayer /boards/season/register
        /boards/season/update
        /races/GetMyGroup /races/GetRankingDocuments /races/GetRankings /races/GetReward /races/ReceiveReward /races/UpdateDeviceId
        /races/weekly/GetMyGroup /races/weekly/GetRankingAndUserGroup /races/weekly/GetRewards /races/weekly/UpdateDeviceId
        /band/teams/list /band/teams/read /band/teams/getTeamByUId /band/teams/members/read
        /band/teams/update /band/teams/changeLeader /band/teams/members/updateMetaData /band/teams/members/updateScore
        /chest/events/getOngoing /chest/events/member/clickBadge /chest/events/member/completeEvent
        /battle/events/getOngoing /battle/events/member/completeEvent /battle/events/member/titles
        /battle/events/teams/clickBattle
        /chat/socket /chat/enterTeamChat /chat/leaveTeamChat /chat/chatlog /chat/chat /chat/deleteChat /chat/kick
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    [Fact]
    public void Every_call_that_gives_or_takes_something_has_its_journey()
    {
        var calls = Server.Core.Routes.Select(static route => route.Path).Distinct()
            .Concat(Server.Core.Get<TeamChat>().Events.Keys.Select(static name => "/chat/" + name));
        var journeys = typeof(ReplyJourney).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(ReplyJourney)))
            .SelectMany(static type => type.GetMethods())
            .Select(static method => method.GetCustomAttribute<AsksAttribute>()?.Call)
            .OfType<string>();
        Assert.Equal([], calls.Except(journeys.Concat(harmless)));
    }
}
