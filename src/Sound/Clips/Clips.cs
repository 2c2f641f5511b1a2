namespace Lanting.Sound;

/// <summary>How one clip is made: its family, the place it is heard in, and what is played there.</summary>
sealed record ClipRecipe(string Name, Family Family, Room Room, Action<Take, Instruments> Play)
{
    /// <summary>What is heard most is played by several hands, so that it never sounds the same twice running.</summary>
    public int Takes { get; init; } = 1;
}

/// <summary>All sound effects by name. Every call is independent, so many may be made at once; a clip is the same at every start.</summary>
public static class Clips
{
    static readonly Dictionary<string, ClipRecipe> Recipes = new[]
    {
        InterfaceClips.All, BuildingClips.All, ChestClips.All, RewardClips.All, FishingClips.All,
        AdviceClips.All, TradeClips.All, PublicClips.All, HomeClips.All
    }.SelectMany(family => family).ToDictionary(recipe => recipe.Name);

    public static IReadOnlyCollection<string> Names => Recipes.Keys;

    public static Family FamilyOf(string name) => Recipes[name].Family;

    public static int TakesOf(string name) => Recipes[name].Takes;

    /// <summary>Left and right in turn, at <see cref="Signal.Rate"/>.</summary>
    /// <param name="turn">Which of its takes, from 0.</param>
    public static float[] Make(string name, int turn = 0)
    {
        ClipRecipe recipe = Recipes[name];
        Take take = new();
        recipe.Play(take, new Instruments(name.Aggregate(17, (seed, letter) => seed * 31 + letter) + 7919 * turn, turn));
        (float[] left, float[] right) = take.Finish(recipe.Room);
        return Master.Clip(left, right, recipe.Family);
    }
}
