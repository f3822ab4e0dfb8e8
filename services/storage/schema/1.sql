-- The first version of the database. A change to a released version goes into a file with the next number.
-- Times are milliseconds since 1970; tokens are kept as their digests only.

-- Accounts

CREATE TABLE accounts (
    id      INTEGER PRIMARY KEY,
    name    TEXT NOT NULL,
    consent TEXT NOT NULL DEFAULT '' -- to the use of personal data: 0 no, 1 yes in Europe, 2 yes elsewhere
);
CREATE TABLE logins (
    login   TEXT PRIMARY KEY,
    account INTEGER NOT NULL REFERENCES accounts,
    digest  TEXT NOT NULL
);
CREATE TABLE tokens (
    digest TEXT PRIMARY KEY,
    player INTEGER NOT NULL
);

-- Requests: the last answers to each player, for requests that come again

CREATE TABLE answers (
    player  INTEGER NOT NULL,
    session TEXT NOT NULL,
    request INTEGER NOT NULL,
    answer  BLOB NOT NULL,
    UNIQUE (player, session, request)
);

-- Players and the road

CREATE TABLE players (
    id           INTEGER PRIMARY KEY,
    name         TEXT NOT NULL,
    head         TEXT NOT NULL,
    coins        INTEGER NOT NULL DEFAULT 0 CHECK (coins >= 0),
    levels_won   INTEGER NOT NULL DEFAULT 0,
    opening_step INTEGER NOT NULL DEFAULT 0
);
CREATE TABLE boosters ( -- without a row, a player has as many as a new one
    player  INTEGER NOT NULL,
    booster TEXT NOT NULL,
    count   INTEGER NOT NULL CHECK (count >= 0),
    PRIMARY KEY (player, booster)
);
CREATE TABLE bosses_beaten (
    player INTEGER NOT NULL,
    boss   INTEGER NOT NULL,
    PRIMARY KEY (player, boss)
);
CREATE TABLE rules_read (
    player INTEGER NOT NULL,
    rule   TEXT NOT NULL,
    PRIMARY KEY (player, rule)
);

-- Towns

CREATE TABLE towns (
    player    INTEGER PRIMARY KEY,
    world_x   INTEGER NOT NULL,
    world_y   INTEGER NOT NULL,
    areas_won INTEGER NOT NULL,
    food      INTEGER NOT NULL CHECK (food >= 0),
    water     INTEGER NOT NULL CHECK (water >= 0),
    wood      INTEGER NOT NULL CHECK (wood >= 0),
    iron      INTEGER NOT NULL CHECK (iron >= 0),
    saved_at  INTEGER NOT NULL
);
CREATE TABLE plots (
    player       INTEGER NOT NULL,
    id           INTEGER NOT NULL,
    kind         TEXT NOT NULL, -- the group in the table of buildings
    level        INTEGER NOT NULL,
    x            INTEGER NOT NULL,
    y            INTEGER NOT NULL,
    finish_at    INTEGER NOT NULL,
    collected_at INTEGER NOT NULL,
    PRIMARY KEY (player, id)
);
CREATE TABLE cleared_covers (
    player INTEGER NOT NULL,
    cover  INTEGER NOT NULL,
    PRIMARY KEY (player, cover)
);

-- The world

CREATE TABLE beaten_hordes (
    player INTEGER NOT NULL,
    horde  INTEGER NOT NULL,
    PRIMARY KEY (player, horde)
);

-- Chat. Its times are seconds since 1970.

CREATE TABLE chat_messages (
    id      INTEGER PRIMARY KEY AUTOINCREMENT,
    channel TEXT NOT NULL, -- "world", "alliance 1" or "talk 101 10001"
    time    INTEGER NOT NULL,
    sender  INTEGER NOT NULL,
    info    BLOB NOT NULL  -- the ChatInfo as it is sent
);
CREATE INDEX chat_messages_by_time ON chat_messages (channel, time);
CREATE TABLE chat_talks (
    player  INTEGER NOT NULL,
    partner INTEGER NOT NULL,
    cleared INTEGER NOT NULL DEFAULT 0, -- the player no longer sees the messages up to this id
    PRIMARY KEY (player, partner)
);
CREATE TABLE chat_relations (
    player INTEGER NOT NULL,
    other  INTEGER NOT NULL,
    kind   INTEGER NOT NULL, -- 1 asks for friendship, 2 is a friend, 3 blocks
    PRIMARY KEY (player, other)
);
CREATE TABLE chat_members (
    player       INTEGER PRIMARY KEY,
    alliance     INTEGER NOT NULL,
    is_announced INTEGER NOT NULL DEFAULT 0
);
CREATE TABLE chat_visitors (
    player  INTEGER PRIMARY KEY,
    invited INTEGER -- when Maren invited him; NULL once he has cleared his invitations
);

