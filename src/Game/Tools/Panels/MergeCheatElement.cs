/*
 * Drives the merge event for testing: seeds, objects, rule version, resets and prepared scenarios.
 * Most cheats take one of three ways: Run calls the manager, Change edits the user record and
 * saves it, and RunOrToast reports a cheat that returned false. All three end in Refresh, which
 * redraws the lobby's banner and an open MergePopup. The number and object inputs check their text
 * first and drop what does not fit without a message.
 */
namespace Orbolo;

public class MergeCheatElement() : RefreshingCheatElement<MergeManager>("머지(Duziru'd Evozed)", 0x4000000)
{
    const string NoRound = "진행 중인 회차가 없습니다";

    protected override MergeManager Manager => MergeManager.Instance;

    [CheatToggle("보드 배치 보기 (디버그 GUI)")]
    public bool ToggleDebugUI { get => MergeDebugGUI.IsVisible; set => MergeDebugGUI.Switch(value); }

    [CheatInput("시즌 테마 키 (base=일반, halloween)")]
    public string ThemeKey
    {
        get => Manager.UserData.themeKey ?? "";
        // A blank text is stored as null, which the getter shows as empty again; " halloween " is
        // stored without its spaces.
        set => Change(record =>
        {
            record.themeKey = string.IsNullOrWhiteSpace(value) ? null : value.Trim();
            // The theme is released once the key has changed and before Change refreshes, so the
            // redraw comes after the old theme is let go.
            MergeTheme.Release();
        });
    }

    [CheatInput("회차 규칙 버전 (1=변경 전, 2=가까운 칸·대기)")]
    public string RuleVersion
    {
        get => $"{Manager.UserData.board?.ruleVersion}";
        set
        {
            // The version belongs to a board, so it is written only when there is one; the lambda
            // relies on that check when it dereferences record.board. Texts such as "0" or "x" are
            // dropped.
            if (int.TryParse(value, out var version) && version >= 1 && Manager.UserData.board is not null)
                Change(record => record.board.ruleVersion = version);
        }
    }

    [CheatInput("Seed 지급 (개수)")]
    public string GiveSeeds
    {
        // The input is an order, not a stored value, so there is nothing to show back.
        get => "";
        set
        {
            if (int.TryParse(value, out var count) && count > 0)
                AddSeeds(count);
        }
    }

    [CheatInput("오브젝트 지급 (예: A6, B5, C3)")]
    public string GiveObject
    {
        get => "";
        set
        {
            // "A6" becomes kind A, tier 6. A text that does not parse ends here silently; the
            // toast appears only when CheatGive returns false.
            if (ParseObject(value) is { } id)
                RunOrToast(Manager.CheatGive(id), "빈 칸이 없습니다");
        }
    }

    [CheatButton("진행 리셋 (새 회차, 튜토리얼 유지)")] public void CheatReset() => Run(static merge => merge.CheatReset());
    [CheatButton("진행 리셋 — V1 (출시본 판·무작위 칸·보관 큐)")] public void CheatResetV1() => RunOrToast(Manager.CheatResetWithRuleVersion(1), NoRound);
    [CheatButton("진행 리셋 — V2 (새 판·가까운 칸·대기 오브젝트)")] public void CheatResetV2() => RunOrToast(Manager.CheatResetWithRuleVersion(2), NoRound);
    [CheatButton("완전 리셋 (튜토리얼 포함)")] public void CheatResetAll() => Run(static merge => merge.CheatResetAll());
    [CheatButton("+1 Seed")] public void CheatAddSeed1() => AddSeeds(1);
    [CheatButton("+10 Seed")] public void CheatAddSeed10() => AddSeeds(10);
    [CheatButton("+100 Seed")] public void CheatAddSeed100() => AddSeeds(100);
    [CheatButton("Seed 0개로")] public void CheatClearSeeds() => Change(static record => record.seed = 0);
    [CheatButton("A12 지급")] public void CheatGiveA12() => Run(static merge => merge.CheatGive(new(MergeKind.A, 12)));
    [CheatButton("B6 지급")] public void CheatGiveB6() => Run(static merge => merge.CheatGive(new(MergeKind.B, 6)));

    [CheatButton("도감 A11·B5 까지 완성 (A12·B6 만 남김, 코인 미지급)")]
    public void CheatCompleteCollection() => Run(static merge => merge.CheatCompleteCollectionExceptFinal());

    [CheatButton("보드 가득 채우기 (A3)")] public void CheatFillBoard() => Run(static merge => merge.CheatFillBoard(new(MergeKind.A, 3)));
    [CheatButton("[시나리오1] 가까운 칸: A9 (3,3)→(2,3) 머지")] public void Scenario1() => Scenario(1);
    [CheatButton("[시나리오2] 대기: 가득 찬 판, A6 (0,6)→(4,2) 머지")] public void Scenario2() => Scenario(2);
    [CheatButton("[시나리오3] 대기 이어서: 대기 3개, A3 둘 머지")] public void Scenario3() => Scenario(3);
    [CheatButton("[시나리오4] C/D 자리: 대기 2개, (5,0) C3 사용")] public void Scenario4() => Scenario(4);
    [CheatButton("[시나리오5] 재접속: 대기 3개·빈 칸 3개, 메인 화면 다시 열기")] public void Scenario5() => Scenario(5);
    [CheatButton("[시나리오6] V1 유지: 2번을 변경 전 규칙으로")] public void Scenario6() => Scenario(6);
    [CheatButton("[시나리오7] Last Chance: 전부 잠금·대기만 3개, 이어서 '만료'")] public void Scenario7() => Scenario(7);
    [CheatButton("[시나리오8] 출처 둘: A7 두 개가 대기를 2개씩 품음, A3 둘씩 머지")] public void Scenario8() => Scenario(8);
    [CheatButton("[시나리오9] 출처끼리 머지: A7 세 개, (0,6)→(5,1) 머지")] public void Scenario9() => Scenario(9);
    [CheatButton("만료 (타이머 종료)")] public void CheatExpire() => Run(static merge => merge.CheatExpire());
    [CheatButton("패스 초기화 (수령·유료 패스, 진행 유지)")] public void CheatResetPass() => Run(static merge => merge.CheatResetPass());

    /// <summary>
    /// The purchase is cleared through MergeBundleOffer, so the manager argument is ignored; Run is
    /// used for the refresh that follows.
    /// </summary>
    [CheatButton("일일 번들 구매 초기화 (오늘 다시 구매 가능)")]
    public void CheatResetDailyBundle() => Run(static _ => MergeBundleOffer.CheatClearPurchase(MergeBundleOffer.ProductId));

    [CheatButton("튜토리얼 초기화")] public void CheatResetTutorial() => Run(static merge => merge.CheatResetTutorial());

    [CheatButton("시작 팝업(S-01) 다시 보기")]
    public void CheatResetStartPopup()
    {
        // Edits and saves the record without Change, so neither banner nor popup is redrawn.
        Manager.UserData.startPopupShown = false;
        Manager.UserData.Save(dataSync: true);
    }

    /// <summary>A kind's letter and one of its tiers, such as "a3"; null for anything else.</summary>
    internal static MergeObjectId? ParseObject(string text)
    {
        // The pattern splits off the first character: "b5" gives 'b' and "5". Null, an empty text
        // and letters outside A to D fail here, while a lone "A" gets through with empty digits
        // and fails at TryParse.
        if (text is not [var letter, .. var digits] || char.ToUpperInvariant(letter) is not (>= 'A' and <= 'D' and var capital))
            return null;
        // Subtracting 'A' maps A to D onto 0 to 3, so MergeKind has to keep its values in that
        // order. "B5" gives value 1 and tier 5.
        var kind = (MergeKind)(capital - 'A');
        // The highest tier depends on the kind, so the same number may be accepted for one letter
        // and refused for another.
        return int.TryParse(digits, out var tier) && tier >= 1 && tier <= MergeConfig.GetMaxTier(kind) ? new(kind, tier) : null;
    }

    protected override void Refresh()
    {
        OnBanners(static banners => banners.RedrawMergeBanner());
        OnTop<MergePopup>(static popup => popup.CheatRefresh());
    }

    void AddSeeds(int count) => Run(merge => merge.CheatAddSeed(count));

    void Scenario(int number) => RunOrToast(Manager.CheatSetupScenario(number), NoRound);

    /// <summary>
    /// The save comes before Run's refresh, so the screens are redrawn from a record that is
    /// already saved.
    /// </summary>
    void Change(Action<MergeUserData> change) => Run(merge =>
    {
        change(merge.UserData);
        merge.UserData.Save(dataSync: true);
    });

    /// <summary>
    /// The cheat runs while the caller evaluates the first argument, so this method sees only its
    /// result. The refresh follows on failure too.
    /// </summary>
    void RunOrToast(bool hasWorked, string refusal)
    {
        if (!hasWorked)
            Cheats.Toast(refusal);
        Refresh();
    }

    [Template(nameof(MergeCheatElement))]
    static GameObject Build() => Panel<MergeCheatElement>();
}
