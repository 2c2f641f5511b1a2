-- Columns that travel to the game carry the name they have there. A new column needs an "ALTER TABLE" below the tables.

CREATE TABLE IF NOT EXISTS players (
    id INTEGER PRIMARY KEY,
    name TEXT NOT NULL COLLATE NOCASE UNIQUE,
    neighbour TEXT,                                 -- the townsperson's key; none for people who play
    icon INTEGER NOT NULL,
    level INTEGER NOT NULL,
    dqjyz INTEGER NOT NULL,                         -- experience
    xl_level INTEGER NOT NULL,                      -- cultivation: rank, progress
    xldqjyz INTEGER NOT NULL,
    zb_level TEXT NOT NULL,                         -- worn equipment
    commerce TEXT NOT NULL,                         -- guild
    xyz INTEGER NOT NULL,                           -- friend points
    dz INTEGER NOT NULL,                            -- likes
    cf INTEGER NOT NULL,                            -- cash
    frd INTEGER NOT NULL,                           -- prosperity
    moyu INTEGER NOT NULL,                          -- gold
    ftzt INTEGER NOT NULL,                          -- airship: state, island
    now_island INTEGER NOT NULL,
    jsdys INTEGER NOT NULL,                         -- open islands
    zpb INTEGER NOT NULL,                           -- tokens, gold keys, silver keys, fishing rods
    jps INTEGER NOT NULL,
    yps INTEGER NOT NULL,
    yes INTEGER NOT NULL,
    newsif INTEGER NOT NULL,                        -- 1: the opening guide may run
    first_charge INTEGER NOT NULL,                  -- 2: bought
    gift_12 INTEGER NOT NULL,                       -- 2: bought
    level_activity INTEGER NOT NULL,
    last_day INTEGER NOT NULL DEFAULT 0,            -- the last day in town, and how many days there were
    days INTEGER NOT NULL DEFAULT 0
);

CREATE VIEW IF NOT EXISTS profiles AS
    SELECT id, name, icon, level, xl_level, zb_level, commerce, cf, dz, frd, xyz FROM players;

CREATE TABLE IF NOT EXISTS accounts (
    channel INTEGER NOT NULL,
    name TEXT NOT NULL COLLATE NOCASE,
    password BLOB NOT NULL,
    player INTEGER NOT NULL REFERENCES players,
    PRIMARY KEY (channel, name)
) WITHOUT ROWID;

DROP TABLE IF EXISTS tokens;                        -- from before players had addresses of their own

CREATE TABLE IF NOT EXISTS keys (
    hash BLOB PRIMARY KEY,
    player INTEGER NOT NULL REFERENCES players
);
CREATE INDEX IF NOT EXISTS keys_of ON keys (player);

CREATE TABLE IF NOT EXISTS sittings (
    id INTEGER PRIMARY KEY,
    player INTEGER NOT NULL REFERENCES players,
    token TEXT NOT NULL UNIQUE,
    save INTEGER NOT NULL DEFAULT 0                 -- the last one that came from there
);
CREATE INDEX IF NOT EXISTS sittings_of ON sittings (player);

CREATE TABLE IF NOT EXISTS saves (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players,
    content BLOB NOT NULL
);
CREATE INDEX IF NOT EXISTS saves_of ON saves (player, id);

CREATE TABLE IF NOT EXISTS islands (
    player INTEGER NOT NULL REFERENCES players,
    num INTEGER NOT NULL,
    task_progress INTEGER NOT NULL DEFAULT 0,
    currency_exchange INTEGER NOT NULL DEFAULT 0,
    building_acceleration INTEGER NOT NULL DEFAULT 0,
    building_upgrade INTEGER NOT NULL DEFAULT 0,
    building_expansion INTEGER NOT NULL DEFAULT 0,
    receive_income INTEGER NOT NULL DEFAULT 0,
    building_recycling INTEGER NOT NULL DEFAULT 0,
    fishing INTEGER NOT NULL DEFAULT 0,
    people INTEGER NOT NULL DEFAULT 0,
    business INTEGER NOT NULL DEFAULT 0,
    happy INTEGER NOT NULL DEFAULT 0,
    house INTEGER NOT NULL DEFAULT 0,
    staff INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (player, num)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS holdings (
    player INTEGER NOT NULL REFERENCES players,
    shelf TEXT NOT NULL,                            -- 'xlsps' materials, 'zbs' equipment
    type INTEGER NOT NULL,
    number INTEGER NOT NULL,
    PRIMARY KEY (player, shelf, type)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS friends (
    player INTEGER NOT NULL REFERENCES players,
    friend INTEGER NOT NULL REFERENCES players,
    gift_day INTEGER NOT NULL DEFAULT 0,            -- when the player last gave the friend a present
    PRIMARY KEY (player, friend)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS invitations (
    player INTEGER NOT NULL REFERENCES players,
    sender INTEGER NOT NULL REFERENCES players,
    PRIMARY KEY (player, sender)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS likes (
    player INTEGER NOT NULL REFERENCES players,
    sender INTEGER NOT NULL REFERENCES players,
    day INTEGER NOT NULL,
    PRIMARY KEY (player, sender)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS thanks (                  -- the last letter with which a neighbour answered a present
    player INTEGER NOT NULL REFERENCES players,
    sender INTEGER NOT NULL REFERENCES players,
    day INTEGER NOT NULL,
    letter INTEGER NOT NULL,
    PRIMARY KEY (player, sender)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS goose_tale (              -- how far it was told, and how many days the player had been in town by then
    player INTEGER PRIMARY KEY REFERENCES players,
    letter INTEGER NOT NULL,
    days INTEGER NOT NULL
);

CREATE TABLE IF NOT EXISTS news (
    id INTEGER PRIMARY KEY,
    player INTEGER NOT NULL REFERENCES players,
    sender INTEGER NOT NULL REFERENCES players,
    type INTEGER NOT NULL,                          -- 1: a courtesy to return, 2: a favour to do
    text TEXT NOT NULL,
    time TEXT NOT NULL
);
CREATE INDEX IF NOT EXISTS news_of ON news (player);

CREATE TABLE IF NOT EXISTS mails (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players,
    type INTEGER NOT NULL,                          -- 1 message, 2 reward, 3 goods
    title TEXT NOT NULL,                            -- titles and bodies are keys of texts
    body TEXT NOT NULL,
    argument TEXT NOT NULL,
    time TEXT NOT NULL,
    reward TEXT NOT NULL,
    read INTEGER NOT NULL DEFAULT 1,                -- 2: read
    receive INTEGER NOT NULL DEFAULT 2              -- 1: received
);
CREATE INDEX IF NOT EXISTS mails_of ON mails (player, id);

CREATE TABLE IF NOT EXISTS orders (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players,
    game_order TEXT NOT NULL UNIQUE,
    goods_id TEXT NOT NULL,
    yuan INTEGER NOT NULL,
    state INTEGER NOT NULL DEFAULT 0                -- 0 created, 1 paid, 2 delivered
);
CREATE INDEX IF NOT EXISTS orders_of ON orders (player, state);

CREATE TABLE IF NOT EXISTS withdrawals (            -- what the savings box paid; older orders cost nothing
    order_id INTEGER PRIMARY KEY REFERENCES orders,
    player INTEGER NOT NULL REFERENCES players,
    yuan INTEGER NOT NULL
);
CREATE INDEX IF NOT EXISTS withdrawals_of ON withdrawals (player);

CREATE TABLE IF NOT EXISTS cards (
    player INTEGER NOT NULL REFERENCES players,
    type INTEGER NOT NULL,                          -- 1 week, 2 month, 3 year
    end_day INTEGER NOT NULL,                       -- both by the town's own count of days
    paid_day INTEGER NOT NULL,                      -- the last day whose allowance was sent
    PRIMARY KEY (player, type)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS rebates (
    player INTEGER NOT NULL REFERENCES players,
    goods_id TEXT NOT NULL,
    day INTEGER NOT NULL,                           -- when it was bought
    claims INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (player, goods_id)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS claims (
    player INTEGER NOT NULL REFERENCES players,
    kind TEXT NOT NULL,                             -- 'total', 'level', 'code', 'draw'
    item TEXT NOT NULL,
    day INTEGER NOT NULL,
    PRIMARY KEY (player, kind, item)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS given (
    player INTEGER NOT NULL REFERENCES players,
    claim TEXT NOT NULL,                            -- the number that the game gave it
    data TEXT NOT NULL,                             -- what it was answered
    PRIMARY KEY (player, claim)
);

CREATE TABLE IF NOT EXISTS notes (
    name TEXT PRIMARY KEY,
    value INTEGER NOT NULL
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS weeks (                  -- whose boards have paid their prizes
    monday INTEGER PRIMARY KEY
);
INSERT OR IGNORE INTO weeks SELECT value FROM notes WHERE name = 'week';

CREATE TABLE IF NOT EXISTS attendance (             -- who was in town since the boards last paid, and on which days
    player INTEGER NOT NULL REFERENCES players,
    day INTEGER NOT NULL,
    PRIMARY KEY (player, day)
) WITHOUT ROWID;
INSERT INTO attendance SELECT id, last_day FROM players WHERE last_day > 0 AND NOT EXISTS (SELECT 1 FROM attendance);
