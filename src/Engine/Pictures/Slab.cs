namespace Lanting.Engine;

/// <summary>A piece of a picture between two heights, with slanting sides, in fractions of the drawn part from the lower left.
/// Houses, trees and streets fill little more than half of their rectangles, and painting nothing costs as much as painting a wall.</summary>
readonly record struct Slab(float Low, float High, float LowLeft, float LowRight, float HighLeft, float HighRight)
{
    /// In as many steps the heights are tried.
    const int Steps = 12;

    /// So many pixels of a page must one more piece spare.
    const float Worth = 400;

    /// Corner by corner, beginning at the lower left.
    public (Vector2, Vector2, Vector2, Vector2) Corners => (new(LowLeft, Low), new(LowRight, Low), new(HighRight, High), new(HighLeft, High));

    /// <param name="pixels">Of the picture, premultiplied.</param>
    /// <param name="border">Empty pixels round it that are drawn too.</param>
    /// <returns>None where a rectangle does as well.</returns>
    public static unsafe Slab[] Find(uint* pixels, int stride, int width, int height, int border)
    {
        int lines = height + 2 * border, columns = width + 2 * border;
        if (width * height < 2 * Worth || lines < 3 * Steps) return [];
        float[] left = new float[lines], right = new float[lines];
        Array.Fill(left, columns);
        Array.Fill(right, columns);
        for (int y = 0; y < height; y++)
        {
            uint* line = pixels + (long)y * stride;
            int from = 0, to = width;
            while (from < to && line[from] == 0) from++;
            while (to > from && line[to - 1] == 0) to--;
            if (from == to) continue;
            // Reduced copies and smooth edges reach into the neighbours.
            for (int near = y; near <= y + 2 * border; near++) (left[near], right[near]) = (Math.Min(left[near], from), Math.Min(right[near], width - to));
        }

        // The cheapest way up to each step: how many pixels it paints, and where its last piece begins.
        Span<float> cost = stackalloc float[Steps + 1];
        Slab[] last = new Slab[Steps + 1];
        int[] begin = new int[Steps + 1];
        for (int end = 1; end <= Steps; end++)
        {
            cost[end] = float.MaxValue;
            for (int start = 0; start < end; start++)
            {
                int top = start * lines / Steps, bottom = end * lines / Steps;
                (float upper, float lower) = Side(left.AsSpan(top, bottom - top), columns);
                (float upperRight, float lowerRight) = Side(right.AsSpan(top, bottom - top), columns);
                (float crossing, float crossingLower) = (Math.Max(0, upper + upperRight - columns) / 2, Math.Max(0, lower + lowerRight - columns) / 2);
                (upper, upperRight, lower, lowerRight) = (upper - crossing, upperRight - crossing, lower - crossingLower, lowerRight - crossingLower);
                float painted = (bottom - top) * (columns - (upper + lower + upperRight + lowerRight) / 2) + Worth + cost[start];
                if (painted >= cost[end]) continue;
                (cost[end], begin[end]) = (painted, start);
                last[end] = new Slab(1 - bottom / (float)lines, 1 - top / (float)lines, lower / columns, 1 - lowerRight / columns, upper / columns, 1 - upperRight / columns);
            }
        }
        if (cost[Steps] > lines * columns) return [];
        List<Slab> found = [];
        for (int end = Steps; end > 0; end = begin[end])
            if (last[end].LowRight > last[end].LowLeft || last[end].HighRight > last[end].HighLeft) found.Add(last[end]);
        return [.. found];
    }

    /// The straight line that leaves most free before it: how far it is in at the first and at the last of some rows.
    static (float First, float Last) Side(ReadOnlySpan<float> free, float most)
    {
        float middle = free.Length / 2f, best = free.IndexOfAnyExcept(most) < 0 ? 0 : float.MaxValue;
        if (best == 0) return (most / 2, most / 2);
        // It leans on the row that is nearest at the middle, then turns round it until it touches another one.
        int pivot = 0;
        for (int row = 0; row < free.Length; row++)
            if (free[row] < best || free[row] == best && Math.Abs(row + 0.5f - middle) < Math.Abs(pivot + 0.5f - middle)) (best, pivot) = (free[row], row);
        // At an end it may turn round the very corner, or a tip would have no slopes.
        float place = pivot == 0 ? 0 : pivot == free.Length - 1 ? free.Length : pivot + 0.5f, steepest = float.MaxValue, flattest = float.MinValue;
        for (int row = 0; row < free.Length; row++)
        {
            if (row == pivot) continue;
            float slope = (free[row] - best) / (row + 0.5f - place);
            if (row > pivot) steepest = Math.Min(steepest, slope);
            else flattest = Math.Max(flattest, slope);
        }
        // The picture's own edge is a limit, too.
        steepest = Math.Min(steepest, place > 0 ? best / place : steepest);
        flattest = Math.Max(flattest, place < free.Length ? -best / (free.Length - place) : flattest);
        float turn = place < middle ? steepest : flattest;
        if (turn is float.MaxValue or float.MinValue) turn = 0;
        return (Math.Max(0, best - turn * place), Math.Max(0, best + turn * (free.Length - place)));
    }
}
