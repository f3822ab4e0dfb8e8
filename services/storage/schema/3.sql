-- Each time at which a copy, or an empty database, took the place of a damaged one

CREATE TABLE restorations (
    at        INTEGER NOT NULL,
    copied_at INTEGER -- NULL if there was no copy
);
