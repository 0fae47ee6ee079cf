/*
 * Maps the palette's buttons to brushes. A handler passes a bubble type and a number to Piece or
 * Cover, which go through Select to fill the brush's record, show it and refresh the counts. The
 * number is stored as the record's colour, though for kinds such as wood it tells variants apart.
 * Left out it is 0, while Kept leaves the colour that the brush has.
 */
namespace LevelEditor;

// What each button picks. Three of those that are named after a colour set another one.
partial class EditPalette
{
    /// <summary>
    /// EditSceneHandler.Refresh also calls this, with red, to give a fresh page its first brush.
    /// </summary>
    public void OnClickNormalBubble(int color) => Piece(BubbleType.Normal, color);
    public void OnClickJar(int color) => Piece(BubbleType.Jar, color);

    /// <summary>
    /// Stores the RandomColor mark in place of one of the eight colours.
    /// </summary>
    public void OnClickRamdomColor() => Piece(BubbleType.Normal, BubbleHandler.RandomColor);
    public void OnClickRed() => OnClickNormalBubble((int)BubbleColor.Red);
    public void OnClickGreen() => OnClickNormalBubble((int)BubbleColor.Green);
    public void OnClickBlue() => OnClickNormalBubble((int)BubbleColor.Blue);
    /// <summary>
    /// The argument decides, not the name: this gives orange, the purple button pink and the orange
    /// button sky.
    /// </summary>
    public void OnClickYellow() => OnClickNormalBubble((int)BubbleColor.Orange);
    public void OnClickPurple() => OnClickNormalBubble((int)BubbleColor.Pink);
    public void OnClickOrange() => OnClickNormalBubble((int)BubbleColor.Sky);

    public void OnClickRandomDuo() => Piece(BubbleType.Duo, BubbleHandler.RandomColor);
    /// <summary>
    /// With Kept, a brush of colour 3 becomes a ghost of colour 3. A negative colour is raised to
    /// 0.
    /// </summary>
    public void OnClickGhostEnable() => Piece(BubbleType.GhostEnable, Kept);
    public void OnClickGhostDisable() => Piece(BubbleType.GhostDisable, Kept);
    /// <summary>
    /// No colour is given, so 0 replaces the one the brush had, and a later Kept pick starts from
    /// 0.
    /// </summary>
    public void OnClickFire() => Piece(BubbleType.Fire);
    public void OnClickLightning() => Piece(BubbleType.Lightning);
    public void OnClickMetal() => Piece(BubbleType.Metal);
    public void OnClickIce() => Piece(BubbleType.Ice);
    /// <summary>
    /// The spike buttons set the black hole types; the type passed on is what the level stores.
    /// </summary>
    public void OnClickSpike() => Piece(BubbleType.BlackHole);
    public void OnClickMorph() => Piece(BubbleType.Morph, Kept);
    public void OnClickRainbow() => Piece(BubbleType.Rainbow);
    public void OnClickCloud() => Piece(BubbleType.Cloud);
    public void OnClickSpikeEnable() => Piece(BubbleType.BlackHoleEnable);
    public void OnClickSpikeDisable() => Piece(BubbleType.BlackHoleDisable);
    /// <summary>
    /// The three wood buttons share one type and differ only in the number: 0, 1 and 2.
    /// </summary>
    public void OnClickWood1() => Piece(BubbleType.Wood);
    public void OnClickWood2() => Piece(BubbleType.Wood, 1);
    public void OnClickWood3() => Piece(BubbleType.Wood, 2);
    public void OnClickPlus() => Piece(BubbleType.Plus, Kept);
    public void OnClickMinus() => Piece(BubbleType.Minus, Kept);
    public void OnClickPaint() => Piece(BubbleType.Paint, Kept);
    /// <summary>
    /// The level table skips chains when it counts pieces.
    /// </summary>
    public void OnClickChain() => Piece(BubbleType.Chain);
    public void OnClickMagic() => Piece(BubbleType.MagicBomb);
    public void OnClickWaterballoon() => Piece(BubbleType.WaterBalloon);
    public void OnClickMinibomb() => Piece(BubbleType.MiniBomb);
    /// <summary>
    /// The direction lies in the type, which leaves the colour free to be kept.
    /// </summary>
    public void OnClickArrowLeft() => Piece(BubbleType.ArrowLeftRight, Kept);
    public void OnClickArrowLeftUp() => Piece(BubbleType.ArrowLeftUp, Kept);
    public void OnClickArrowRightUp() => Piece(BubbleType.ArrowRightUp, Kept);
    public void OnClickBonusMoveBubble() => Piece(BubbleType.BonusMove);
    public void OnClickBalloon() => Piece(BubbleType.Balloon);
    /// <summary>
    /// Numbered from 0 in the record, so button 1 stores 0 and button 2 stores 1.
    /// </summary>
    public void OnClickBulb1() => Piece(BubbleType.Bulb);
    public void OnClickBulb2() => Piece(BubbleType.Bulb, 1);
    public void OnClickFirefliesBubble() => Piece(BubbleType.Orb);
    public void OnClickMirror() => Piece(BubbleType.Mirror);
    public void OnClickRamdomColorJar() => Piece(BubbleType.Jar, BubbleHandler.RandomColor);
    public void OnClickFoggyBubble() => Piece(BubbleType.Fog);
    public void OnClickFireball() => Piece(BubbleType.Fireball);
    public void OnClickColorBomb() => Piece(BubbleType.ColorPinWheel);
    public void OnClickKey() => Piece(BubbleType.Key);
    public void OnClickSparkBall() => Piece(BubbleType.SparkBall);
    public void OnClickLava() => Piece(BubbleType.Lava);
    /// <summary>
    /// Stores 0, 1 or 2 for pouches 1 to 3.
    /// </summary>
    public void OnClickLuckPouch1() => Piece(BubbleType.LuckyPouch);
    public void OnClickLuckPouch2() => Piece(BubbleType.LuckyPouch, 1);
    public void OnClickLuckPouch3() => Piece(BubbleType.LuckyPouch, 2);
    public void OnClickCapsule() => Piece(BubbleType.Capsule);
    /// <summary>
    /// On is 1 and off is 0, under the same type.
    /// </summary>
    public void OnClickRubberDuckOn() => Piece(BubbleType.RubberDuck, 1);
    public void OnClickRubberDuckOff() => Piece(BubbleType.RubberDuck);

    /// <summary>
    /// From here on the covers. Unless B is held, picking one hides the piece, whereas picking a
    /// piece hides the cover.
    /// </summary>
    public void OnClickFairy() => Cover(BubbleType.Spark);
    public void OnClickWing() => Cover(BubbleType.Wing);
    public void OnClickLeaves() => Cover(BubbleType.Leaves);
    /// <summary>
    /// Open and closed are two types, which the level table counts in one column.
    /// </summary>
    public void OnClickMetalOpen() => Cover(BubbleType.ShutterOpen);
    public void OnClickMetalClose() => Cover(BubbleType.ShutterClose);
    public void OnClickSpiderWeb() => Cover(BubbleType.SpiderWeb);
    /// <summary>
    /// The one cover here that begins at 1 instead of 0.
    /// </summary>
    public void OnClickMud() => Cover(BubbleType.Mud, 1);
    public void OnClickLock() => Cover(BubbleType.Lock);
    public void OnClickLockChain() => Cover(BubbleType.LockPlate);
    public void OnClickColorSplash() => Cover(BubbleType.ColorSplash);
    public void OnClickMysteryHatFixed() => Cover(BubbleType.MysteryHat);
    /// <summary>
    /// Sets both brushes in one pick: random assists as the piece and the hat as its cover. The
    /// fixed hat sets the cover alone.
    /// </summary>
    public void OnClickMysteryHatRandom() => SelectSet(BubbleType.RandomAssists, 0, BubbleType.MysteryHat, 0);
}
