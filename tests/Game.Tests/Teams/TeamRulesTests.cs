/*
 * Checks single rules of the team code without playing through its screens: the chat's word
 * filter, the activity figure, the throttle, the chat log and the socket packet format. Most tests
 * build their own small input and compare one result. The chat log test works on the shared
 * TeamDBController instance instead, and the throttle test has to let frames pass before its
 * listener hears anything.
 */
using Orbolo.Sockets;
using ZelqPlatform.Band.Database.ZelquarServer.Parser;

namespace Orbolo.Tests;

public class TeamRulesTests : GameTest
{
    [Theory]
    [InlineData("ACE", false)]
    [InlineData("Classic", false)]
    [InlineData("Scunthorpe cockpit, level 455. Wow!!!", false)]
    [InlineData("You Idiots", true)]
    [InlineData("sh1t", true)]
    [InlineData("xxFückxx", true)]
    [InlineData("씨발", true)]
    [InlineData("coins at cheap.com", true)]
    [InlineData("WHY IS NOBODY PLAYING TODAY", true)]
    [InlineData("what?!?!?!?!", true)]
    public void The_filter_objects_to_what_is_rude_only(string text, bool isBad) =>
        Assert.Equal(isBad, BadWordFilter.IsContainBadWord(text));

    [Fact]
    public void Activity_counts_the_days_of_last_week_only()
    {
        var older = TimeHelper.FirstDayOfWeek(DateTimeWrapper.NowUtc.AddDays(-14)).ToString("yyMMdd");
        // Each text is a week's first day and seven day flags. Last week's two hold 7 and 3
        // visits, the older week and the nonsense add nothing, so four members give 10 / 4 = 2.5.
        string[] visits = [BandCustom.LastWeekString + " 1111111", BandCustom.LastWeekString + " 1010100", older + " 1111111", "nonsense"];
        var members = visits.ToDictionary(text => text, text => new TeamMember { MetaData = new() { [BandCustom.LastWeekKey] = text } });
        Assert.Equal(2.5m, new Team { CurrentMemberCount = 4, Members = members }.GetActivity());
    }

    [Fact]
    public void A_series_of_calls_fires_once_sooner_and_with_the_last_value()
    {
        var throttle = new ThrottleAction<int>(.1f);
        var heard = new List<int>();
        throttle.AddListener(heard.Add);
        for (var i = 1; i <= 10; i++)
            throttle.ThrottleInvoke(i);
        // Nothing is heard inside the calls themselves; the value comes with a later frame. Ten
        // calls are through after two frames, while the single call with 11 is still waiting after
        // four.
        Assert.Empty(heard);
        Frame(2);
        Assert.Equal([10], heard);

        throttle.ThrottleInvoke(11);
        Frame(4);
        Assert.Single(heard);
        Frame(4);
        Assert.Equal([10, 11], heard);
    }

    [Fact]
    public void A_doubled_id_in_a_log_is_kept_once_and_can_be_replaced()
    {
        var teams = TeamDBController.Instance;
        ChatMessage Notice(string id, string text) => new() { UId = id, Type = ChatType.System, Message = text };
        teams.OnChatMessageListUpdated([Notice("a", "1"), Notice("b", "2"), Notice("a", "3")]);
        teams.OnChatMessageAdded(Notice("a", "4"));
        // The message with the known id "a" takes over the place of the first one, so "4" stands
        // before "2".
        Assert.Equal(["4", "2"], teams.Chats.Select(chat => chat.Message));
        Assert.Equal(teams.Chats, teams.ChatDict.Values);
    }

    [Fact]
    public void The_parser_turns_values_into_what_the_first_handler_takes()
    {
        var manager = new SocketManager("", new ChatPacketParser());
        var socket = manager.GetSocket("/team");
        // The argument types steer the parsing: the leading Socket is filled with the socket
        // itself, "coleader" becomes an enum value and the placeholder becomes the bytes.
        socket.On("rank", new SocketHandler([typeof(Socket), typeof(MemberRank), typeof(int), typeof(byte[])], _ => { }));

        // The 1 before the dash announces one binary attachment, so the text alone gives an empty
        // packet and the parser keeps its state until the bytes arrive.
        Assert.Null(manager.Parser.Parse(manager, """451-/team,12["rank","coleader",7,{"_placeholder":true,"num":0}]""").Namespace);
        // The segment starts at 1 and is 2 long, so only the bytes 1 and 2 may reach the handler,
        // not the whole buffer.
        var packet = manager.Parser.Parse(manager, new ArraySegment<byte>([0, 1, 2, 3], 1, 2), TransportEvent.Message);
        Assert.Equal(("/team", 12, "rank"), (packet.Namespace, packet.Id, packet.EventName));
        Assert.Equal([socket, MemberRank.CoLeader, 7, new byte[] { 1, 2 }], packet.DecodedArgs);
        Assert.Equal(new SocketError("no"), manager.Parser.Parse(manager, "44no").DecodedArg);
    }

    /// <summary>
    /// An id of -1 is left out of the text, and so is the root namespace. An Ack drops the event
    /// name, and a byte array turns the event 42 into the binary 451- with a placeholder.
    /// </summary>
    [Theory]
    [InlineData("/", SocketIOEvent.Connect, -1, null, "40")]
    [InlineData("/team", SocketIOEvent.Connect, -1, null, "40/team")]
    [InlineData("/", SocketIOEvent.Ack, 5, null, "435[]")]
    [InlineData("/team", SocketIOEvent.Event, 12, "hi", """42/team,12["chat","hi"]""")]
    [InlineData("/", SocketIOEvent.Event, -1, new byte[] { 1 }, """451-["chat",{"_placeholder":true,"num":0}]""")]
    public void Packets_are_written_as_the_protocol_says(string space, SocketIOEvent type, int id, object? argument, string expected)
    {
        var manager = new SocketManager("", new ChatPacketParser());
        Assert.Equal(expected, manager.Parser.CreateOutgoing(manager.GetSocket(space), type, id, "chat", argument).Payload);
    }
}
