using System.Collections.Concurrent;

namespace Lanting.Engine;

/// Paints what a load asks for on worker threads, packs it into pages and queues those for the GPU.
static class Workshop
{
    public static void Start(PictureLoad load, List<Sprite> wanted)
    {
        (Sprite Sprite, Picture Picture)[] orders = [.. wanted.Select(static sprite => (sprite, sprite.Picture!))];
        Task.Run(() =>
        {
            try
            {
                Work(load, orders);
            }
            catch (Exception error)
            {
                Log.Exception(error, $"pictures of {load.Group}");
                load.Finish();
            }
        });
    }

    /// One picture after the other, on a thread that gives way to all others. What somebody waits for in the meantime is his.
    public static void PaintAhead(PictureLoad load, List<(Sprite? Sprite, Picture Picture)> orders) => new Thread(() =>
    {
        foreach ((Sprite? sprite, Picture picture) in orders)
            if (!load.IsDropped && sprite is not { IsWanted: true } && !PictureStore.Holds(picture)) PictureStore.KeepAndFree(Make(picture));
        load.Finish();
    }) { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    static void Work(PictureLoad load, (Sprite Sprite, Picture Picture)[] orders)
    {
        // The largest first, or one late palace keeps seven cores waiting.
        Array.Sort(orders, static (a, b) => (b.Picture.Width * b.Picture.Height).CompareTo(a.Picture.Width * a.Picture.Height));
        PaintedPicture?[] painted = new PaintedPicture?[orders.Length];
        int done = 0;
        // One core stays with the window, which shows the progress.
        ParallelOptions crew = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) };
        Parallel.ForEach(Partitioner.Create(0, orders.Length, 1), crew, range =>
        {
            if (load.IsDropped) return;
            painted[range.Item1] = Make(orders[range.Item1].Picture).Reduce(Pictures.Window);
            load.Painted(Interlocked.Increment(ref done) / (float)orders.Length);
        });

        if (!load.IsDropped) HandOver(load, orders, painted);
        PictureStore.KeepAndFree(painted);
    }

    static PaintedPicture Make(Picture picture)
    {
        try
        {
            return PictureStore.Find(picture) ?? PaintedPicture.Paint(picture);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"picture {picture.Name}");
            return PaintedPicture.Faulty(picture);
        }
    }

    static void HandOver(PictureLoad load, (Sprite Sprite, Picture Picture)[] orders, PaintedPicture?[] painted)
    {
        List<PagePacker.Spot> spots = [];
        for (int i = 0; i < orders.Length; i++)
        {
            (Sprite sprite, Picture picture) = orders[i];
            PaintedPicture made = painted[i]!;
            Sprite? shadow = made.Shadow == null ? null : sprite.Shadow ?? new Sprite(picture.Name, sprite.Size, sprite.Pivot, default);
            spots.Add(new PagePacker.Spot(made.Body, picture, sprite));
            if (shadow != null) spots.Add(new PagePacker.Spot(made.Shadow!, picture, shadow));
            MainThread.Post(() => (sprite.Shadow, sprite.Mark) = (shadow, made.Mark));
        }

        List<PagePacker> pages = PagePacker.Pack(spots);
        MainThread.Post(() => load.Expect(pages.Count));
        foreach (PagePacker page in pages)
        {
            // Filled pages are large: only a few of them wait for the GPU at a time.
            Uploads.Room.Wait();
            page.Fill();
            MainThread.Post(() => Uploads.Add(page, load));
        }
    }
}
