-- A beaten horde is back after a day.

ALTER TABLE beaten_hordes ADD COLUMN beaten_at INTEGER NOT NULL DEFAULT 0;
