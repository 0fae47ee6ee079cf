/*
 * Plays through the profile screens as a player would, then compares three places: the state in
 * ProfileManager, the values the server holds and the sprites another player is shown. The first
 * test edits picture and name and reads both sides after a restart, the second carries a picture
 * to a server that hasn't got it, and the third uploads one player's look and reads it as another.
 * Waits of a few seconds come before the server is read, to give the game time to send.
 */
using Orbolo.Leaderboard;
using Orbolo.Server;
using ZelqPlatform.CommonDB.DTO;
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

public class ProfileJourney : Journey
{
    static (int Avatar, int Frame, string Name) Looks =>
        (ProfileManager.Instance.MyAvaterIdx, ProfileManager.Instance.MyFrameIdx, ProfileManager.Instance.CachedName);

    [Fact]
    public void A_player_changes_picture_and_name_and_the_server_learns_the_picture()
    {
        Begin(new() { Level = 5, HasSeenEarlier = false });
        Tap<ProfileBanner>();
        WaitFor<ProfileTutorialPopup>();
        Seconds(1);
        Picture("profile-lesson");
        Tap("Edit");
        var editor = WaitFor<ProfileEditPopup>();
        Tap<ProfileEditAvatar>(cell => (int)cell.avatarType == 3);
        Picture("profile-avatars");
        Tap(editor.frameTab);
        Tap<ProfileEditFrame>(cell => (int)cell.frameType == 4);
        Picture("profile-frames");
        Tap(editor.emblemTab);
        Picture("profile-emblems");
        Tap(editor.nameTab);
        Picture("profile-names");

        // Back with unsaved edits must ask first, and Stay must keep them: the avatar 3 and frame
        // 4 chosen above are still expected after Save.
        Back();
        See("Quit Editing");
        Tap("Stay");
        Tap("Change name");
        WaitFor<InputNamePopup>();
        // The pad's East button leaves the popup with no name entered, so it has to be opened
        // again for the real change.
        Pad(PadButtons.East);
        WaitFor<ProfileEditPopup>();
        Tap(editor.nameTab);
        Tap("Change name");
        Tap(WaitFor<InputNamePopup>().inputField);
        Type("Mara");
        Picture("profile-name");
        Key(KeyCode.Enter);
        Tap("Change");
        WaitFor<ProfileEditPopup>();
        Tap("Save");
        Back();
        WaitFor<ProfilePopup>();
        Seconds(5);
        Picture("profile-own");
        Restart();
        // Read after Restart, so the values come from what was stored and not from the open
        // editor.
        Assert.Equal((3, 4, "Mara"), Looks);
        Assert.Equal(2, Wallet.GetItemCount("change_name"));

        Seconds(5);
        Assert.Equal((3, 4), (Published(ProfileManager.AvatarKey), Published(ProfileManager.FrameKey)));
    }

    /// <param name="hasBeenThere">So early that the server has only heard of his progress.</param>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void On_a_friend_s_server_a_guest_has_his_own_picture(bool hasBeenThere)
    {
        Begin(new() { Level = 20 });
        var friends = BackUp();
        BeginOnAnotherDevice(new() { Level = 30 });
        SignInFirst();
        ProfileManager.Instance.SetMyAvatar((ProfileManager.AvatarType)7);
        Seconds(5);
        GoToServer(friends);
        if (hasBeenThere)
        {
            // The request holds the level alone, so this server knows the guest but no picture of
            // him. His 7 went to another server, and the win below must still bring it here.
            var progress = new ReplaceRequest { intDataMap = new() { [ProfileManager.LevelKey] = 30 } };
            Await(ZelqPlatform.CommonDB.Backend.Replace(TrovaneHelper.AccessToken, progress));
            Restart();
        }
        WinLevel();
        Dismiss();
        Seconds(5);
        Assert.Equal(7, Published(ProfileManager.AvatarKey));
    }

    [Fact]
    public void Another_player_sees_the_picture_in_the_leaderboard()
    {
        Begin(new() { Level = 20_000, KeepsPopups = true });
        WaitUntil(static () => CommonDBPrefs.IsReady, "no login");
        ProfileManager.Instance.MyAvaterIdx = 7;
        ProfileManager.Instance.MyFrameIdx = 32;
        ProfileManager.Instance.CachedName = "Mara";
        ProfileManager.Instance.SaveData();
        Await(LeaderboardDataHelper.UploadPlayerDataAsync(null));
        Seconds(5);

        BeginOnAnotherDevice(new() { Level = 20 });
        Tap(Find<LevelSceneMenu>().Leaderboard);
        Seconds(1);
        Tap("Players");
        See("Mara");
        // Single fails on a missing row and also on a second one of the same name.
        var row = Active<LeaderboardPlayerItem>().Single(static row => row.userName!.Text == "Mara");
        var shown = row.gameObject.AllInChildren<Image>().Select(static image => image.Sprite?.Name).ToList();
        Assert.Contains("profile_avatar_7", shown);
        Assert.Contains("profile_frame_32", shown);
    }
}
