/*
 * Works out where each ball rests and records it in ballStates, which the drop animation then
 * plays from. FindPlaces takes one of two ways: it reads the places off the scene's own images, or
 * it fills a pool of images for each tube and lets Pile stack them in rows from the bottom up.
 * Both ways clear the list first and end in AddState, which also fixes the start height, fall time
 * and delay.
 */
namespace Orbolo;

// Where the balls come to rest.
public partial class ShowdownLiveBallDropView
{
    /// <summary>
    /// Takes the images where they stand now, so call it while the balls are at rest; positions in
    /// mid-fall would be recorded as resting places.
    /// </summary>
    public void CaptureAuthoredLayout()
    {
        dropSequence.Kill();
        ballStates.Clear();
        foreach (var tube in cylinders)
        {
            var placed = GetDirectChildImages(FindDirectChild(tube.childName)).Where(image => image.gameObject.ActiveSelf);
            // Lower balls get lower indexes and so shorter delays, which lets a pile grow from the
            // bottom.
            foreach (var (index, image) in placed.OrderBy(image => image.Rect.AnchoredPosition.Y).Index())
                AddState(tube, index, image, image.Rect.AnchoredPosition, image.Rect.LocalAngle, image.Rect.LocalScale);
        }
    }

    static List<Image> GetDirectChildImages(RectTransform? container) =>
        container == null ? [] : [.. container.Children.Select(child => child.Get<Image>()).OfType<Image>()];

    /// <summary>Odd rows have a ball less, and lie in the gaps of the others.</summary>
    static int RowCapacity(int row, int maxColumns) => Math.Max(maxColumns - row % 2, 1);

    /// <summary>
    /// Nine balls at three columns go 3, 2, 3, 1 and give 4 rows; no balls give 0. RowCapacity is
    /// at least 1, so the loop ends.
    /// </summary>
    static int GetRowCount(int ballCount, int maxColumns)
    {
        var rows = 0;
        for (; ballCount > 0; rows++)
            ballCount -= RowCapacity(rows, maxColumns);
        return rows;
    }

    static float NextRange(SeededRandom chance, float min, float max) => float.Lerp(min, max, (float)chance.Sample());

    static void EnsurePoolSize(List<Image> pool, RectTransform container, Image template, int requiredCount)
    {
        while (pool.Count < requiredCount)
        {
            var ball = template.gameObject.Copy(container).Get<Image>()!.Named($"Generated Ball {pool.Count + 1}");
            ball.IsRaycastTarget = false;
            pool.Add(ball);
        }
        // Surplus images are switched off and kept, ready for a larger count later.
        foreach (var (index, ball) in pool.Index())
            ball.gameObject.SetActive(index < requiredCount);
    }

    void FindPlaces()
    {
        if (useAuthoredLayout)
            CaptureAuthoredLayout();
        else
            BuildBallStates();
    }

    void BuildBallStates()
    {
        ballStates.Clear();
        if (ResolveTemplate().Live() is not { } template)
            return;

        foreach (var (i, tube) in cylinders.Index())
        {
            if (FindDirectChild(tube.childName).Live() is not { } container)
            {
                EngineLog.Warning("[ShowdownLive] Ball container를 찾을 수 없습니다: " + tube.childName);
                continue;
            }
            var pool = GetDirectChildImages(container);
            EnsurePoolSize(pool, container, template, tube.ballCount);
            // A fixed seed per tube gives the same jitter on every rebuild, yet a different one in
            // each tube.
            Pile(tube, pool, new(randomSeed + 1009 * i));
        }
    }

    void Pile(CylinderSettings tube, List<Image> pool, SeededRandom chance)
    {
        var rows = GetRowCount(tube.ballCount, tube.maxColumns);
        // How far a ball's middle may stray from the axis: a 125 wide tube with 43 wide balls
        // gives 41.
        var halfWidth = Math.Max((tube.innerWidth - ballSize.X) / 2, 0);
        // The wished spacing shrinks when a full row would not fit: four columns in 155 with 43
        // wide balls get 112 / 3, about 37.3, instead of 38. A single column skips the division by
        // zero.
        var stepX = tube.maxColumns >= 2 ? Math.Min(tube.spacingX, 2 * halfWidth / (tube.maxColumns - 1)) : 0;
        var stepY = rows >= 2 ? Math.Min(tube.spacingY, Math.Max(tube.topY - tube.bottomY, 0) / (rows - 1)) : 0;

        var index = 0;
        for (var row = 0; row < rows; row++)
        {
            var across = Math.Min(RowCapacity(row, tube.maxColumns), tube.ballCount - index);
            for (var k = 0; k < across; k++, index++)
            {
                // Centres the row: three balls stand at -1, 0 and 1 steps, two at -.5 and .5, in
                // the gaps of the row below.
                var x = stepX * (k - (across - 1) / 2f) + NextRange(chance, -positionJitter, positionJitter);
                var y = tube.bottomY + stepY * row + NextRange(chance, -positionJitter, positionJitter);
                var angle = NextRange(chance, -rotationJitter, rotationJitter);
                var place = new Vector2(Math.Clamp(x, -halfWidth, halfWidth), Math.Max(tube.bottomY, Math.Min(y, tube.topY)));
                AddState(tube, index, pool[index].Pivot(.5f, .5f).At(0, 0).Sized(ballSize.X, ballSize.Y), place, angle, Vector3.One);
            }
        }
    }

    void AddState(CylinderSettings tube, int index, Image image, Vector2 place, float angle, Vector3 scale) => ballStates.Add(new(
        image, place, angle, scale, startY: Math.Max(tube.dropStartY, place.Y + ballSize.Y),
        CalculateFallDuration(Math.Max(tube.dropStartY - place.Y, 1)), delay: tube.startDelay + dropInterval * index));

    /// <summary>
    /// Time grows with the root of the distance, as in free fall. With the defaults a fall of 210
    /// takes .34 s, and one of 102 is held at the lower limit, .255 s.
    /// </summary>
    float CalculateFallDuration(float distance) => fallDuration * Math.Clamp(MathF.Sqrt(distance / Math.Max(fallHeight, 1)), .75f, 1.25f);

    Image? ResolveTemplate() =>
        ballTemplate.Live()
            ?? (cylinders is [var first, ..] ? GetDirectChildImages(FindDirectChild(first.childName)).FirstOrDefault() : null);

    RectTransform? FindDirectChild(string childName) =>
        transform.Children.FirstOrDefault(child => child.Name == childName).Live() as RectTransform;
}
