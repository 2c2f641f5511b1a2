namespace Lanting.Engine;

/// Paints what loads ask for, one after the other, packs it into pages and queues those for the GPU.
static class Workshop
{
    /// One core stays with the window, which shows the progress. Of two it gets what painting leaves.
    static readonly int Painters = Math.Max(2, Environment.ProcessorCount - 1);

    /// What is still to be begun, the most urgent first.
    static readonly List<Job> Jobs = [];
    static bool _isOpen;

    /// <param name="isSeen">The pictures are missing on the screen: everything else waits for them.</param>
    public static void Start(PictureLoad load, List<Sprite> wanted, bool isSeen)
    {
        Job job = new(load, [.. wanted.Select(static sprite => (sprite, sprite.Picture!))]);
        lock (Jobs)
        {
            Jobs.Insert(isSeen ? 0 : Jobs.Count, job);
            Monitor.PulseAll(Jobs);
            if (_isOpen) return;
            _isOpen = true;
        }
        // Threads of their own: a log-in doesn't queue up behind palaces.
        for (int i = 0; i < Painters; i++) new Thread(PaintJobs) { Name = "Painter", IsBackground = true }.Start();
    }

    static void PaintJobs()
    {
        while (true)
        {
            Job job;
            int which;
            lock (Jobs)
            {
                while (Jobs.Count == 0) Monitor.Wait(Jobs);
                job = Jobs[0];
                which = job.Take();
                if (job.IsTaken) Jobs.RemoveAt(0);
            }
            job.Paint(which);
        }
    }

    /// One picture after the other, on a thread that gives way to all others. What somebody waits for in the meantime is his.
    public static void PaintAhead(PictureLoad load, List<(Sprite? Sprite, Picture Picture)> orders) => new Thread(() =>
    {
        QuietThread.GiveWay();
        foreach ((Sprite? sprite, Picture picture) in orders)
            if (!load.IsDropped && sprite is not { IsWanted: true } && !PictureStore.Holds(picture)) PictureStore.KeepAndFree(Make(picture));
        load.Finish();
    }) { IsBackground = true }.Start();

    /// <param name="window">That a page of it is for; none keeps it whole.</param>
    static PaintedPicture Make(Picture picture, WindowScale? window = null)
    {
        try
        {
            PaintedPicture made = PictureStore.Find(picture) ?? PaintedPicture.Paint(picture);
            return window is { } scale ? made.Reduce(scale) : made;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"picture {picture.Name}");
            return PaintedPicture.Faulty(picture);
        }
    }

    /// The pictures of one load.
    sealed class Job
    {
        readonly PictureLoad _load;
        readonly (Sprite Sprite, Picture Picture)[] _orders;
        readonly PaintedPicture?[] _painted;

        /// Noted when the load begins: a game that closes forgets its window before the last picture is done.
        readonly WindowScale _window = Pictures.Window;

        int _taken, _done;

        public Job(PictureLoad load, (Sprite Sprite, Picture Picture)[] orders)
        {
            // The largest first, or one late palace keeps seven cores waiting.
            Array.Sort(orders, static (a, b) => (b.Picture.Width * b.Picture.Height).CompareTo(a.Picture.Width * a.Picture.Height));
            (_load, _orders, _painted) = (load, orders, new PaintedPicture?[orders.Length]);
        }

        public bool IsTaken => _taken == _orders.Length;

        public int Take() => _taken++;

        public void Paint(int which)
        {
            if (!_load.IsDropped) _painted[which] = Make(_orders[which].Picture, _window);
            _load.Painted(_done / (float)_orders.Length); // told before it counts, or it could come after the end
            if (Interlocked.Increment(ref _done) == _orders.Length) Task.Run(Finish);
        }

        void Finish()
        {
            try
            {
                if (!_load.IsDropped) HandOver();
            }
            catch (Exception error)
            {
                Log.Exception(error, $"pictures of {_load.Group}");
                _load.Finish();
            }
            PictureStore.KeepAndFree(_painted);
        }

        void HandOver()
        {
            List<PagePacker.Spot> spots = [];
            for (int i = 0; i < _orders.Length; i++)
            {
                (Sprite sprite, Picture picture) = _orders[i];
                PaintedPicture made = _painted[i]!;
                Sprite? shadow = made.Shadow == null ? null : sprite.Shadow ?? new Sprite(picture.Name, sprite.Size, sprite.Pivot, default);
                spots.Add(new PagePacker.Spot(made.Body, picture, sprite));
                if (shadow != null) spots.Add(new PagePacker.Spot(made.Shadow!, picture, shadow));
                MainThread.Post(() => (sprite.Shadow, sprite.Mark) = (shadow, made.Mark));
            }

            List<PagePacker> pages = PagePacker.Pack(spots);
            MainThread.Post(() => _load.Expect(pages.Count));
            foreach (PagePacker page in pages)
            {
                // Filled pages are large: only a few of them wait for the GPU at a time.
                Uploads.Room.Wait();
                page.Fill();
                MainThread.Post(() => Uploads.Add(page, _load));
            }
        }
    }
}
