/*
 * Builds the window cleaner and changes how he looks. BuildCharacter gives the animator one state
 * for each face and, for all but idle, a switch of the same name. SetFace flips these switches,
 * and ApplyHat puts the season's hat in place of the built one. Both work on the objects that
 * BuildCharacter leaves in the fields.
 */
namespace Orbolo;

public enum CharacterFace { Idle = 0, Surprised = 1, Smile = 2, Sad = 3, Clean = 4 }

// The window cleaner: his faces, and the season's hat.
public partial class WipeUpMainPopup
{
    /// <summary>
    /// These names must match the ones that BuildCharacter gives to the animator's parameters.
    /// </summary>
    static readonly int SurprisedBool = Animator.Hash("surprised"), SmileBool = Animator.Hash("smile");
    static readonly int SadBool = Animator.Hash("sad"), CleanBool = Animator.Hash("clean");

    [Bound] internal Animator characterAnimator = null!;
    [Bound] internal Image characterHat = null!;

    CharacterFace currentFace;

    void BuildCharacter(RectTransform cleaner)
    {
        cleaner.Rect("Arm", 0, 0).At(36, 98).Picture("wipeup_arm").At(60, 60);
        cleaner.Picture("wipeup_body").At(0, 70);
        cleaner.Picture("wipeup_face_idle").Named("Face").At(0, 176);
        characterHat = cleaner.Picture("wipeup_hat").At(0, 232);
        characterAnimator = cleaner.Add<Animator>().State("idle", Pose("idle", rubbing: 0));
        // A switch turned on leads to its face, and turned off leads from that face back to idle.
        // Only "clean" moves the arm.
        foreach (var face in (string[])["surprised", "smile", "sad", "clean"])
            characterAnimator.State(face, Pose(face, face == "clean" ? 28 : 0)).When(face, true, face)
                .When(face, false, "idle", from: face);

        static Clip Pose(string face, float rubbing) =>
            Clip.Loop(.36f).Part("Face").Sprite((0, "wipeup_face_" + face)).Part("Arm").Angle((0, 0), (.18f, rubbing), (.36f, 0));
    }

    void ApplyHat(WipeUpSeasonSkin? skin)
    {
        // Without a hat to load, the built one stays.
        if (WipeUpSeasonSchedule.Load(skin?.characterHat) is not { } hat)
            return;
        characterHat.Sprite = hat;
        characterHat.Scaled(skin!.characterHatScale).Rect.AnchoredPosition += skin.characterHatOffset;
    }

    void SetFace(CharacterFace face)
    {
        if (face == currentFace)
            return;
        // The old switch goes off before the new one goes on, so that no two faces are on at once.
        SwitchFace(currentFace, isOn: false);
        SwitchFace(face, isOn: true);
        currentFace = face;
    }

    void SwitchFace(CharacterFace face, bool isOn)
    {
        // Idle has no switch: it is what shows when the others are off.
        if (face == CharacterFace.Idle)
            return;
        var parameter = face switch
        {
            CharacterFace.Surprised => SurprisedBool,
            CharacterFace.Smile => SmileBool,
            CharacterFace.Sad => SadBool,
            _ => CleanBool,
        };
        characterAnimator.SetBool(parameter, isOn);
    }
}
