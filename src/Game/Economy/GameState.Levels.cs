namespace Lanting;

/// <summary>Level, experience, the reward of a level-up that waits to be shown, and the time played.</summary>
public sealed partial class GameState
{
    const string CelebratedLevelKey = "CelebratedLevel", LevelSpanKey = "LevelSpan";
    const float MagicElevenSeconds = 11, Minute = 60;

    float _secondsTimer, _minuteTimerInSeconds;

    /// <summary>Old level, new level.</summary>
    public event Action<int, int>? LevelUpEvent;

    /// <summary>The player has seen and closed the news of this level.</summary>
    public event Action<int>? VisuallyLevelledUpEvent;
    public event Action? SecondsPlayedChangedEvent;

    /// <summary>Minutes of this session before and after.</summary>
    public event Action<long, long>? MinutePlayedEvent;

    public int Level
    {
        get => UserInfo.level;
        private set
        {
            if (value == UserInfo.level) return;
            OnValueChanged(LevelKey, UserInfo.level, value);
            UserInfo.level = value;
        }
    }

    /// <summary>The last one whose news the player has seen.</summary>
    public int CelebratedLevel => Math.Min(Level, _storage.Get(CelebratedLevelKey, Level));

    public int MaxLevel => _properties.LevelProperties.Count;
    public bool ReachedMaxLevel => Level >= MaxLevel;

    /// <summary>The share of the current level that is done.</summary>
    public float LevelProgress
    {
        get
        {
            int from = GetXpForLevel(Level), to = GetXpForLevel(Level + 1);
            return ReachedMaxLevel || to <= from ? 1 : Math.Clamp((float)(UserInfo.JingYanZhi - from) / (to - from), 0, 1);
        }
    }

    /// <summary>Put aside by level-ups until their popup is closed. It is saved, so that no reward is lost.</summary>
    public Currencies LevelUpReward { get => ReadBundle(LevelUpRewardKey); set => WriteBundle(LevelUpRewardKey, value); }

    public long TotalMinutesPlayed { get => Read<long>("TotalMinutesPlayed"); set => Write(value, "TotalMinutesPlayed"); }
    public long TotalFiveMinuteSessions { get => Read<long>("TotalFiveMinuteSessions"); set => Write(value, "TotalFiveMinuteSessions"); }
    public int MinutesPlayedInThisSession { get; private set; }
    public int SecondsPlayedInThisSession { get; private set; }

    /// <summary>The total experience at which a level is reached; levels beyond the table are as dear as the last.</summary>
    public int GetXpForLevel(int level) => LevelData(level)?.XpNeeded ?? 0;

    /// <summary>The experience that a number of level-ups is worth from here.</summary>
    public decimal GetXpForLevelsUp(decimal levelsUp)
    {
        decimal first = Math.Min(1 - (decimal)LevelProgress, levelsUp);
        decimal rest = levelsUp - first;
        int next = Level + 1, last = next + (int)Math.Floor(rest);
        return (GetXpForLevel(next) - GetXpForLevel(Level)) * first
            + (GetXpForLevel(last) - GetXpForLevel(next))
            + (GetXpForLevel(last + 1) - GetXpForLevel(last)) * (rest - Math.Floor(rest));
    }

    public Currencies GetLevelReward(int level)
    {
        Currencies reward = new(LevelData(level)?.Reward ?? new Currencies());
        decimal cash = reward.GetValue(CashCurrency) * _multipliers.GetMultiplier(MultiplierType.LevelUpCashReward);
        reward.SetValue(CashCurrency, KVOUtilities.Round(cash, RoundingMethod.Nearest));
        return reward;
    }

    public void VisuallyLevelledUp(int level)
    {
        _storage.Set(CelebratedLevelKey, level);
        VisuallyLevelledUpEvent?.Invoke(level);
    }

    /// <summary>
    /// The own town opens. Levels whose news the player hasn't seen owe him their rewards, however he came by them: just before he left,
    /// in a save that was lost, or because they need less experience now. No other level owes anything: the server may have heard of one
    /// only now. Who comes with a save from before this was noted has seen it all, and gets what waits.
    /// </summary>
    public void ResumeLevels()
    {
        bool isNoted = _storage.Contains(CelebratedLevelKey);
        int celebrated = CelebratedLevel;
        _storage.Set(CelebratedLevelKey, celebrated);
        if (!isNoted)
        {
            GiveLevelUpReward();
            return;
        }
        Currencies owed = new();
        for (int level = celebrated + 1; level <= Level; level++) owed += GetLevelReward(level);
        LevelUpReward = owed;
    }

    /// <summary>Pays all that waits, once the player is in the own town.</summary>
    public void GiveLevelUpReward()
    {
        if (Const.isEnterGame) GainLevelUpReward(LevelUpReward);
    }

    /// <summary>Pays the reward that was shown; never more than waits.</summary>
    public void GiveLevelUpReward(Currencies reward)
    {
        if (reward.IsEmpty()) return;
        if (!(LevelUpReward - reward).ContainsNegative())
        {
            GainLevelUpReward(reward);
            return;
        }
        Log.Warn("Something has requested to give more rewards for a level up than are currently available. Giving the remaining level up rewards instead.");
        GiveLevelUpReward();
    }

    /// <summary>Who has read the news of a level gets what they promised.</summary>
    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is LevelUpPopupRequest { Reward: var reward }) GiveLevelUpReward(reward);
    }

    /// <summary>Off the pending ones first: experience in the reward may raise the level and put aside the next.</summary>
    void GainLevelUpReward(Currencies reward)
    {
        if (reward.IsEmpty()) return;
        LevelUpReward = (LevelUpReward - reward).WithoutEmpty();
        EarnCurrencies(reward, CurrenciesEarnedReason.LevelUp, OneIconFromNowhere);
    }

    /// <summary>
    /// Who comes with a save from before this was noted has seen the levels that the server knows, and gets what waits for them. Those that
    /// have become cheaper since still have their news.
    /// </summary>
    void NoteSeenLevels()
    {
        if (_storage.Contains(CelebratedLevelKey)) return;
        _storage.Set(CelebratedLevelKey, Level);
        GainLevelUpReward(LevelUpReward);
    }

    /// <summary>The level, where it begins and where the next does.</summary>
    List<int> LevelSpan => [Level, GetXpForLevel(Level), GetXpForLevel(Level + 1)];

    /// <summary>Levels may have grown dearer since the last save. The one reached is kept, and so is the share of the way to the next.</summary>
    decimal LeastExperience()
    {
        List<int> now = LevelSpan, saved = _storage.GetList<int>(LevelSpanKey);
        if (saved is not [var level, var from, var to] || level != Level || from < 0 || from >= to || saved.SequenceEqual(now)) return now[1];
        return now[1] + (now[2] - now[1]) * Math.Clamp((Balance.GetValue(XPCurrency) - from) / (to - from), 0, 1);
    }

    int LevelFor(decimal experience)
    {
        int level = Level;
        while (level < MaxLevel && KVOUtilities.Shown(experience) >= GetXpForLevel(level + 1)) level++; // the bar is full
        return level;
    }

    /// <summary>One event for each level. What a listener earns may lift the level further than asked.</summary>
    void RiseTo(int level)
    {
        while (Level < level)
        {
            int old = Level;
            Level = old + 1;
            LevelUpReward += GetLevelReward(old + 1);
            LevelUpEvent?.Invoke(old, old + 1);
        }
    }

    LevelProperties? LevelData(int level) => MaxLevel == 0 ? null : _properties.LevelProperties[Math.Clamp(level - 1, 0, MaxLevel - 1)];

    IEnumerator CountTimeRoutine()
    {
        while (true)
        {
            _secondsTimer += Time.UnscaledDelta;
            _minuteTimerInSeconds += Time.UnscaledDelta;
            if (_secondsTimer > MagicElevenSeconds)
            {
                _secondsTimer %= MagicElevenSeconds;
                SecondsPlayedInThisSession += (int)MagicElevenSeconds;
                SecondsPlayedChangedEvent?.Invoke();
            }
            if (_minuteTimerInSeconds > Minute)
            {
                _minuteTimerInSeconds %= Minute;
                MinutePlayed();
            }
            yield return null;
        }
    }

    void MinutePlayed()
    {
        int old = MinutesPlayedInThisSession;
        TotalMinutesPlayed++;
        MinutesPlayedInThisSession = old + 1;
        if (old + 1 == 5) TotalFiveMinuteSessions++;
        MinutePlayedEvent?.Invoke(old, old + 1);
    }
}
