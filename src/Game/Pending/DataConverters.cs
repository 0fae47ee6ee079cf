namespace Orbolo;

/// <summary>A record of the cloud save with nothing in it.</summary>
public abstract class EmptyDataConverter : DataConverterBase
{
    public override string Key => GetType().Name;
    public override bool IsReadyToSync => true;
    public override DataObjectBase? LoadFromClient(int index) => new Nothing();
    public override DataObjectBase? LoadFromJsonStr(string jsonStr) => new Nothing();
    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) { }
    public override ZelqResult SaveToClient(DataObjectBase? data) => ZelqResult.Success;
    sealed class Nothing : DataObjectBase { public override string ToJsonStr() => "{}"; }
}

public sealed class DataSyncWalletListener : EmptyDataConverter
{
    public void InitAfterPlatformInit() { }
}

public sealed class LevelDataConverter : EmptyDataConverter;

public sealed class LuckyBoxDataConverter : EmptyDataConverter;

public sealed class PiggyBankDataConverter : EmptyDataConverter;

public sealed class SeasonPassDataConverter : EmptyDataConverter;

public sealed class ToTheMoonDataConverter : EmptyDataConverter;

public sealed class DailyRewardConverter : EmptyDataConverter;

public sealed class SuperBoosterDataConverter : EmptyDataConverter;

public sealed class FirstPurchaseDataConverter : EmptyDataConverter;

public sealed class CollectEventConverter : EmptyDataConverter;

public sealed class CoinDashDataConverter : EmptyDataConverter;

public sealed class GemDigDataConverter : EmptyDataConverter;

public sealed class TidyMartDataConverter : EmptyDataConverter;

public sealed class CarnivalMidwayDataConverter : EmptyDataConverter;

public sealed class UserDataConverter : EmptyDataConverter;

public sealed class OfferPlayerProfileDataConverter : EmptyDataConverter;

public sealed class LeagueCollectionDataConverter : EmptyDataConverter;

public sealed class DailyQuestDataConverter : EmptyDataConverter;

public sealed class ShowdownLiveDataConverter : EmptyDataConverter;

public sealed class MoonlitHarvestDataConverter : EmptyDataConverter;

public sealed class TeamBattleMilestoneDataConverter : EmptyDataConverter;

public sealed class BlastMineDataConverter : EmptyDataConverter;

public sealed class AncientPulseDataConverter : EmptyDataConverter;

public sealed class CollectionDataConverter : EmptyDataConverter;

public sealed class WipeUpDataConverter : EmptyDataConverter;

public sealed class LuckyDrawDataConverter : EmptyDataConverter;

public sealed class MergeDataConverter : EmptyDataConverter;

public sealed class UserSurveyDataConverter : EmptyDataConverter;
