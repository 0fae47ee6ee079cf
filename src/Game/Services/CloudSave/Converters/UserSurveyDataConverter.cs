/*
 * Carries the survey phase between UserSurveyManager and a single cloud save record, as the
 * integer field "phase"; clearing and applying both go through RestorePhaseFromServer.
 */
using Orbolo.UserSurvey;

namespace Orbolo;

public sealed class UserSurveyDataConverter : BubbleDataConverter
{
    public override string Key => "user_survey";

    public override DataObjectBase? LoadFromClient(int index) => new BubbleDataObject(new() { ["phase"] = (int)UserSurveyManager.Phase });

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) =>
        UserSurveyManager.RestorePhaseFromServer(0);

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "UserSurveyDataConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        // A record without the field sets phase 0, the same state that clearing leaves.
        UserSurveyManager.RestorePhaseFromServer(record.IntValue("phase") ?? 0);
        return ZelqResult.Success;
    }
}
