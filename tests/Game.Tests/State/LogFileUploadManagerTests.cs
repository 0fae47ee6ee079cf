/*
 * Sends logs when there are none, up to the limit that LogFileUploadManager allows.
 */
namespace Orbolo.Tests.State;

public class LogFileUploadManagerTests : GameTest
{
    [Fact]
    public void Without_files_an_upload_ends_at_once_and_counts()
    {
        var manager = new GameObject("Logs").Add<LogFileUploadManager>();
        Assert.False(manager.CanSendLog);
        Profile.SetUserLv(Profile.LOG_REMOTE);
        Assert.False(manager.Initialize().HasError());
        Assert.True(manager.Initialize().HasError());

        var errors = 0;
        for (var i = 0; i < LogFileUploadManager.SendCountLimit; i++)
        {
            Assert.True(manager.CanSendLog);
            // The callback has run by the time the call returns, since no frame passes here.
            // Failed attempts count as well, so ten of them use up the limit.
            Assert.True(manager.DispatchLog(null, () => errors++).HasError());
            Assert.False(ScreenLock.IsLock);
        }
        Assert.Equal((10, false), (errors, manager.CanSendLog));
    }
}
