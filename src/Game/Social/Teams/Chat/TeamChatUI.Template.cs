/*
 * Builds the chat page in code and fills the fields that the rest of TeamChatUI reads: the list,
 * the team strip, the input bar and the hidden samples for row sizes. Nothing is hooked up or
 * loaded here; that is left to OnStart, OnEnable and Activate.
 */
namespace Orbolo;

public partial class TeamChatUI
{
    const float HeaderFoot = 296;

    /// <summary>The input bar, with room for the lobby's chosen tab that rises into it.</summary>
    const float BarTop = LevelSceneTemplate.TabBarHeight + 104;

    internal static TeamChatUI Build(Component parent)
    {
        var chat = parent.Rect("Team chat").Upright(FIXED_WIDTH).Add<TeamChatUI>();
        // Has the same insets as the table below, so that the pattern covers just the area of the
        // list; change both together.
        var paper = chat.Picture("paper_rings").Tinted(Pal.White with { A = .55f }).Fill(bottom: BarTop, top: HeaderFoot);
        paper.Mode = ImageMode.Tiled;
        paper.IsRaycastTarget = false;
        chat.tableView = chat.Table(0, 0, spacing: 0).Fill(bottom: BarTop, top: HeaderFoot);
        chat.teamInfoHolder = TeamInfoHolder.BuildStrip(chat).FromTop(0, ListKit.PageTabsFoot);

        var bar = chat.Box("list_shade", ScreenContentArea.MaximumWidth, BarTop).Pivot(.5f, 0)
            .At(0, 0, ChildAlign.LowerCentre).Named("Bar");
        chat.chatInputField = bar.TextField("Write a message", 516).FromTop(-84, 44).Named("Message field");
        chat.chatButton = bar.Button("Send", width: 158, height: 70).FromTop(265, 44).Named("Send message");

        // The samples take their heights from the RowHeight constants that the join request and
        // system rows also return, so a changed constant reaches both. Only talk needs a real
        // element, as its size depends on the text.
        var measures = chat.Rect("Measures").Off();
        chat.chatNormal = TeamChatNormal.Build(measures, isMine: false);
        chat.chatSystem = Measure(TeamChatSystem.RowHeight);
        chat.chatReqJoin = Measure(TeamChatRequestJoin.RowHeight);
        chat.chatReward = Measure(TeamChatReceiveGift.RowHeight);
        chat.chatTeamChestStart = Measure(TeamChatEventNotice.RowHeight);
        chat.chatTeamChestResult = Measure(TeamChatEventNotice.RowHeight);
        chat.chatTeamBattleStart = Measure(TeamChatEventNotice.RowHeight);
        chat.chatTeamBattleResult = Measure(TeamChatEventNotice.RowHeight);
        return chat;

        RectTransform Measure(float height) => measures.Rect("Row", FIXED_WIDTH, height);
    }
}
