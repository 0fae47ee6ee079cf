/*
 * Times two things for a player with 10000 levels: collecting the whole client data and packing it
 * as compressed JSON, and showing a picture and a decorated name again in a row that already
 * stands. The stores, callbacks and caches are static, so they are set up before either is timed.
 */
using System.IO.Compression;
using System.Text;
using ZelqModule.ResourceCacheSystem;
using ZelqPlatform.Sorvanic;

namespace Orbolo.Bench;

/// <summary>What the cloud save costs a long-time player, and what a list pays for showing who somebody is.</summary>
static class ProfileFigures
{
    const int Levels = 10_000;

    internal static void Print()
    {
        DrawingFigures.Start();
        StaticState.StartOver();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        new TillowInstance().OpenWallet();
        Director.SetTrovaneCallback();
        MaterialCacheHelper.InitializeManually([Assets.Load<MaterialCacheScriptable>(nameof(MaterialCacheScriptable))]);
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
        PlayerInfo.HighestClearedLevelNumber = Levels;
        // Spreads one to three stars without chance: level 3 gives 9 % 7 = 2, then 2 % 3 = 2, so
        // three stars.
        for (var level = 1; level <= Levels; level++)
            UserLevelData.SetStarCount(level, level * level % 7 % 3 + 1);
        Measure.Time("a whole copy with 10000 levels collected and packed", static () =>
        {
            var copy = SorvanicHelper.SerializeAllClientData() ?? throw new InvalidOperationException("A converter gave nothing.");
            // The packed bytes go nowhere, so only the work counts. Disposing the stream at the
            // end writes out the last block, still within the timed call.
            using var packer = new GZipStream(Stream.Null, CompressionLevel.Optimal);
            packer.Write(Encoding.UTF8.GetBytes(Json.Default.Write(copy)));
        });

        var row = GameObject.Rect("Canvas").Add<Canvas>();
        var card = row.PlayerPicture();
        var name = row.PlayerName(TextLook.Number, 300);
        Measure.Time("a row shows its picture and decorated name again", () =>
        {
            card.SetData(3, 14);
            name.SetData("Marigold", ProfileManager.NameDecoType.JOURNEY1);
        }, repeats: 20);
    }
}
